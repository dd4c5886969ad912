import type { Routes } from '@angular/router';

export const payoutRoutes: Routes = [];
