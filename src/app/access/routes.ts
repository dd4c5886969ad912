import type { Routes } from '@angular/router';
import { SignInPage } from './sign-in-page';

/** The sign-in belongs to the first load: it is what most people see first. */
export const accessRoutes: Routes = [
  { path: 'sign-in', component: SignInPage },
  { path: 'sign-up', loadComponent: () => import('./registration/sign-up-page').then((file) => file.SignUpPage) },
  { path: 'signup-success', loadComponent: () => import('./registration/signup-success-page').then((file) => file.SignupSuccessPage) },
  { path: 'forgot-password', loadComponent: () => import('./forgot-password-page').then((file) => file.ForgotPasswordPage) },
  { path: 'change-password', loadComponent: () => import('./change-password-page').then((file) => file.ChangePasswordPage) },
  { path: 'about-terms-privacy', loadComponent: () => import('./close-account-page').then((file) => file.CloseAccountPage) },
  { path: 'biometric-security-page', loadComponent: () => import('./biometric-security-page').then((file) => file.BiometricSecurityPage) },
  { path: 'verify-mobile', loadComponent: () => import('./verify-mobile-page').then((file) => file.VerifyMobilePage) },
];
