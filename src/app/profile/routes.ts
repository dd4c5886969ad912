import type { Routes } from '@angular/router';

const paper = (path: string, paper: string) => ({
  path,
  loadComponent: () => import('./member-paper-page').then((file) => file.MemberPaperPage),
  data: { paper },
});

export const profileRoutes: Routes = [
  { path: 'my-profile', loadComponent: () => import('./my-profile-page').then((file) => file.MyProfilePage) },
  { path: 'edit-profile', loadComponent: () => import('./edit-profile-page').then((file) => file.EditProfilePage) },
  { path: 'kyc-upload', loadComponent: () => import('./kyc-upload-page').then((file) => file.KycUploadPage) },
  { path: 'kycupload', loadComponent: () => import('./kyc-upload-list-page').then((file) => file.KycUploadListPage) },
  { path: 'signup-kyc-upload', loadComponent: () => import('./signup-kyc-upload-page').then((file) => file.SignupKycUploadPage) },
  paper('welcome-letter', 'welcomeLetter'),
  paper('id-card', 'idCard'),
  paper('register-reciept', 'receipt'),
];
