import { Service } from '@angular/core';
import { Action, Controller } from '../server/app-constants';
import { failure, plain, type Outcome } from '../server/reply';
import { ServerCalls } from '../server/server-calls';
import { stored } from '../server/upload';
import { ChosenFile, openFileDialog } from './chosen-file';
import { resolveFileAndGetSize } from './file-size';

/** What the server says of a payment proof: a refusal has a message too. */
export interface ProofReply {
  ResponseStatus: boolean;
  SuccessMessage: string;
}

interface AddressedProof extends ProofReply {
  /** Address of the proof. */
  r: string;
}

/** Documents that the member sends along: chosen on the device, and the uploads that several areas share. */
@Service()
export class FileService extends ServerCalls {
  readonly uploadTicketFile = this.upload(stored<{ c: string }>, (file: File) => ({
    address: `/${Controller.MyTicket}/${Action.UploadAttachment}`,
    file,
    forGuests: true,
  }));

  readonly uploadPaymentFile = this.upload(plain<AddressedProof>, (file: File) => ({
    address: `/${Controller.customers}/${Action.UploadBankTransfer}`,
    file,
    forGuests: true,
  }));

  /** A document of one of the types, at most so many megabytes. A member who chooses none leaves a failure without a text. */
  async chooseDocument(types: string[], limit: number): Promise<Outcome<ChosenFile>> {
    const file = await openFileDialog(types.join());
    return file ? resolveFileAndGetSize(new ChosenFile(file, file.name), limit) : failure('');
  }
}
