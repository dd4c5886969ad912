import type { Routes } from '@angular/router';

export const communicationRoutes: Routes = [
  { path: 'inbox', loadComponent: () => import('./inbox-page').then((file) => file.InboxPage) },
  { path: 'sent-message', loadComponent: () => import('./sent-message-page').then((file) => file.SentMessagePage) },
  { path: 'folders', loadComponent: () => import('./folders-page').then((file) => file.FoldersPage) },
  { path: 'create-folder-modal', loadComponent: () => import('./create-folder-modal-page').then((file) => file.CreateFolderModalPage) },
  { path: 'message-details', loadComponent: () => import('./message-details-page').then((file) => file.MessageDetailsPage) },
  { path: 'compose-message', loadComponent: () => import('./compose-message-page').then((file) => file.ComposeMessagePage) },
  { path: 'select-downline', loadComponent: () => import('./select-downline-page').then((file) => file.SelectDownlinePage) },
  { path: 'notification', loadComponent: () => import('./notification-page').then((file) => file.NotificationPage) },
  { path: 'my-tickets', loadComponent: () => import('./my-tickets-page').then((file) => file.MyTicketsPage) },
  { path: 'add-new-ticket', loadComponent: () => import('./add-new-ticket-page').then((file) => file.AddNewTicketPage) },
  { path: 'view-ticket', loadComponent: () => import('./view-ticket-page').then((file) => file.ViewTicketPage) },
];
