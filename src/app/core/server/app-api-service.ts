import { Service } from '@angular/core';
import type { LoginReply } from '../state/stored-session';
import type { MenuModel } from '../state/values';
import { Action, Controller } from './app-constants';
import type { AppLoadInfo } from './app-load-info';
import type { Answer } from './base-api-provider';
import { accepted, envelope, failure, failureText, plain, type Outcome } from './reply';
import { json, ServerCalls } from './server-calls';
import { stored } from './upload';

export interface LoginRequest {
  username: string;
  password: string;
  /** The device at the push service; null when the service has no id for it. */
  PlayerId: string | null;
  roleId: number;
}

export interface LogoutRequest {
  username: string;
  id: number;
  playerId: string;
}

/** A stored picture of a document: its id, and its path below the site base. */
export interface KycPicture {
  cid: number;
  a: string;
}

/** A refused sign-in always says something; one without an answer stays silent. */
const login = (answer: Answer): Outcome<LoginReply> =>
  answer.ok ? envelope(answer) : failure(failureText(answer.body, ['Error', 'LoginError'], 'Something Went Wrong!'));

/** The server's operations that serve more than one area. */
@Service()
export class AppApiService extends ServerCalls {
  readonly appLoadInfo = this.get(Controller.commonUtility, Action.getAppLoadInformation, plain<Partial<AppLoadInfo>>);
  readonly getMemberMenu = this.get(Controller.commonUtility, Action.getMemberMenu, plain<MenuModel>);
  readonly memberLogin = this.post(Controller.login, Action.token, login, (request: LoginRequest) => ({ s: json(request) }));
  readonly logOutuser = this.post(Controller.login, Action.LogOut, accepted, (request: LogoutRequest) => ({ s: json(request) }));

  readonly uploadFile = this.upload(stored<KycPicture>, (file: File, documentName: string, documentNumber: string) => ({
    address: `/${Controller.CustomerKyc}/${Action.UploadKycDocumentAttachment}`,
    file,
    fileKey: 'image',
    headers: { fileName: file.name, KYCMstDocName: documentName, KYCDocDtlsKycDocNo: documentNumber },
  }));
}
