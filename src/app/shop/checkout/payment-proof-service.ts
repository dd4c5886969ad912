import { Service } from '@angular/core';
import type { ChosenFile } from '../../core/device/chosen-file';
import { Controller } from '../../core/server/app-constants';
import { plain } from '../../core/server/reply';
import { ServerCalls } from '../../core/server/server-calls';

/** What the server says of a proof: a refusal has a message too. */
export interface ProofReply {
  ResponseStatus: boolean;
  SuccessMessage: string;
  /** The id of the picture that it keeps. */
  c: number | string;
}

@Service()
export class PaymentProofService extends ServerCalls {
  readonly uploadTicketFile = this.upload(plain<ProofReply>, (file: ChosenFile) => ({
    address: `/${Controller.checkout}/UploadProof`,
    file,
    headers: { 'Content-Disposition': 'form-data' },
  }));
}
