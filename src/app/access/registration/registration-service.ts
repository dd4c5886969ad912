import { Service } from '@angular/core';
import type { ChosenFile } from '../../core/device/chosen-file';
import { plain } from '../../core/server/reply';
import { ServerCalls } from '../../core/server/server-calls';

export interface ProofUpload {
  ResponseStatus: boolean;
  SuccessMessage: string;
  /** Address of the picture. */
  r: string;
}

/** What the server does for registrations alone; the rest is in `AppApiService`. */
@Service()
export class RegistrationService extends ServerCalls {
  readonly uploadPaymentProof = this.upload(plain<ProofUpload>, (file: ChosenFile) => ({
    address: '/Customers/UploadBankTransfer',
    file,
    forGuests: true,
  }));
}
