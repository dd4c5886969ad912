/*
 * Defines the upload of one chosen picture to the checkout controller. The caller passes the file
 * and judges the outcome by the reply, whose data adds the id of the kept picture to the common
 * proof reply.
 */
import { Service } from '@angular/core';
import type { ChosenFile } from '../../core/device/chosen-file';
import type { ProofReply } from '../../core/device/file-service';
import { Controller } from '../../core/server/app-constants';
import { plain } from '../../core/server/reply';
import { ServerCalls } from '../../core/server/server-calls';

interface KeptProof extends ProofReply {
  /** The id of the picture that the server keeps. */
  c: number | string;
}

@Service()
export class PaymentProofService extends ServerCalls {
  readonly uploadTicketFile = this.upload(plain<KeptProof>, (file: ChosenFile) => ({
    address: `/${Controller.checkout}/UploadProof`,
    file,
    headers: { 'Content-Disposition': 'form-data' },
  }));
}
