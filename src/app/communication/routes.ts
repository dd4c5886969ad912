import type { Routes } from '@angular/router';

export const communicationRoutes: Routes = [];
