import { Service } from '@angular/core';
import { webAddress } from '../core/device/web-address';
import { Action, Controller } from '../core/server/app-constants';
import type { Answer } from '../core/server/base-api-provider';
import {
  accepted, envelope, errorOrResult, everyText, failure, granted, plain, plainNumber, plainText, serverError, success, textFirst, type Outcome,
} from '../core/server/reply';
import { json, ServerCalls, text } from '../core/server/server-calls';
import { stored } from '../core/server/upload';
import type * as Profile from './profile-types';

/** Without the address of the stored picture there is none. */
const pictureAddress = (answer: Answer): Outcome<string> => {
  const address = plainText(answer);
  return !address.ok || webAddress(address.data) ? address : failure(serverError);
};

export const emailTaken = 'Account.Register.Errors.EmailAlreadyExists';

/** Says that the documents could not be had. */
const documentsMissing = 'Something went wrong!!Please try after sometime again.';

const documentList = (answer: Answer): Outcome<Profile.MemberKycDocument[]> => {
  const list = plain<Profile.MemberKycDocument[]>(answer);
  return list.ok && Array.isArray(list.data) ? list : failure(documentsMissing);
};

const asForm = { 'Content-Disposition': 'form-data' };

/** What the company keeps of a member: the profile, identity documents, and papers for the member. */
@Service()
export class ProfileService extends ServerCalls {
  // The profile
  readonly getMyProfileData = this.get(Controller.customers, Action.getInfo, plain<Profile.ProfileReply>);
  readonly postUpdateProfile = this.post(Controller.customers, Action.UpdateInfo, everyText(plain<Profile.ProfileReply>, ''),
    (data: Profile.ProfileData) => data);
  /** Above 0: somebody else has it. */
  readonly checkForUniqueEmailForProfile = this.get(Controller.customers, Action.checkUniqueEmailForProfile, plainNumber,
    (emailId: string) => ({ emailId }));
  readonly checkForUniquePanCardForProfile = this.get(Controller.customers, Action.checkUniquePanCardForProfile, plainNumber,
    (panCardNo: string) => ({ panCardNo }));
  readonly checkForUniqueAadharForProfile = this.get(Controller.customers, Action.checkUniqueAadharForProfile, plainNumber,
    (aadharCardNo: string) => ({ aadharCardNo }));
  readonly uploadProfileImage = this.upload(pictureAddress, (file: File, CustomerId: number) => ({
    address: 'customers/UploadProfileImage',
    file,
    fileName: 'file.jpeg',
    headers: { CustomerId: String(CustomerId), ...asForm },
  }));

  // Identity documents
  readonly getKycDocuments = this.post(Controller.CustomerKyc, Action.GetKYCDocuments, errorOrResult<Profile.KycDocuments>,
    () => ({ s: this.role(), ...this.whoReads() }));
  readonly updateKycDocuments = this.post(Controller.CustomerKyc, Action.SaveKycDocuments, granted,
    (documents: Profile.KycDocuments) => ({ s: this.role(), a: json(documents), ...this.whoReads() }));
  readonly uploadFile = this.upload(stored<Profile.KycPicture>, (file: File, documentName: string, documentNumber: string) => ({
    address: `/${Controller.CustomerKyc}/${Action.UploadKycDocumentAttachment}`,
    file,
    fileKey: 'image',
    headers: { fileName: file.name, KYCMstDocName: documentName, KYCDocDtlsKycDocNo: documentNumber },
  }));
  /** Side 1 is the front, 2 the back. */
  readonly removeKycDocuments = this.post(Controller.CustomerKyc, Action.RemoveKYCImage, granted,
    (pictureId: number, documentId: number, side: 1 | 2, isSubmited: boolean) => ({
      a: json(pictureId),
      b: json(documentId),
      c: text(this.values.customerId),
      d: text(isSubmited),
      i: json(side),
      l: text(this.languageId),
    }));
  readonly getBankDtlsByIFSC = this.get(Controller.customers, Action.BankDtlsByIFSC, envelope<Profile.BankBranch>,
    (iFSCCode: string) => ({ iFSCCode }));

  // Identity documents as the older screen has them: by their names, one picture each
  readonly getMemberKYCDocuments = this.get(Controller.customers, Action.kYCDocument, documentList);
  readonly deleteKYCDocument = this.post(Controller.customers, Action.DeleteKYCDocument, accepted, (kycDocName: string) => ({ kycDocName }));
  readonly uploadImage = this.upload(plainText, (file: File, MemNo: string, KYCDocName: string) => ({
    address: 'customers/UploadImage',
    file,
    fileName: 'file.jpeg',
    headers: { MemNo, KYCDocName, ...asForm },
  }));

  // Papers for the member: each gives the path of a file
  readonly GetGetWelcomeLettertPdf = this.get(Controller.customers, Action.GetGetWelcomeLettertPdf, textFirst);
  readonly GetIdCardpdf = this.get(Controller.customers, Action.GetIdCardpdf, textFirst);
  readonly GetRegisterReciptpdf = this.get(Controller.customers, Action.GetRegisterReciptpdf, textFirst);

  /** The message for the first thing that somebody else has; empty when the member may have them all. */
  async findTaken(record: Profile.ProfileRecord): Promise<Outcome<string>> {
    const { Email, MPD_ApplyPan, MPD_PanCardNo, MPD_Extra18: appliesForAadhaar, MPD_AadhaarNo, customerSettings: settings } = record;
    const questions = [
      { isDue: settings?.UniqueEmail && Email, ask: this.checkForUniqueEmailForProfile, value: Email, name: 'EmailId', taken: emailTaken },
      {
        isDue: settings?.UniquePancardNo && !MPD_ApplyPan,
        ask: this.checkForUniquePanCardForProfile,
        value: MPD_PanCardNo,
        name: 'Pan No',
        taken: 'Register.Pancard.AlreadyUse',
      },
      {
        isDue: settings?.UniqueAadhardNo && !appliesForAadhaar,
        ask: this.checkForUniqueAadharForProfile,
        value: MPD_AadhaarNo,
        name: 'Aadhar No',
        taken: 'Register.Aadharcard.AlreadyUse',
      },
    ];
    for (const { ask, value, name, taken } of questions.filter(({ isDue }) => isDue)) {
      const others = await ask(value ?? '');
      if (!others.ok) return failure(`Not able to validate your ${name}!!!`);
      if (others.data > 0) return success(taken);
    }
    return success('');
  }

  private role() {
    return json({ CustomerRoleId: this.values.RoleId });
  }

  private whoReads() {
    return { c: text(this.values.customerId), l: text(this.languageId) };
  }
}
