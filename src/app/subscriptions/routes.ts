import type { Routes } from '@angular/router';

export const subscriptionsRoutes: Routes = [];
