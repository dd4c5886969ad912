import type { RegistrationModel } from './registration/registration-model';

export interface LoginRequest {
  username: string;
  password: string;
  /** The device at the push service; null when the service has no id for it. */
  PlayerId: string | null;
  roleId: number;
}

export interface PasswordRecoveryRequest {
  Username: string;
}

export interface ChangePasswordRequest {
  OldPassword: string;
  NewPassword: string;
  ConfirmPass: string;
  OtpEmailEnabled: boolean;
  OtpPhoneEnabled: boolean;
  EnteredOTP: string;
}

/** The registration form comes in a list of one and goes back on its own. */
export interface RegistrationReply {
  registerModels: RegistrationModel[];
}

export interface RegistrationData {
  registerModels: RegistrationModel;
  memid?: unknown;
}

export interface RegistrationResult {
  MemberName: string;
  MemberId: string;
  Username: string;
  UsernamesEnabled: boolean;
  UsernamesasMembernoEnabled: boolean;
  Sponsor: string;
  SponsorEnabled: boolean;
  Adjusted: string;
  AdjustedEnabled: boolean;
  Position: string;
  PositionEnabled: boolean;
  LoginPassword: string;
}

export interface TopicText {
  /** Formatted text. */
  Body: string;
  Title: string;
}

export interface ClosureRequest {
  Id: number;
  CreatedOnUtc: string;
  Description: string;
}

export interface ClosureReason {
  Id: number;
  Name: string;
  Key: string;
}
