import type { Routes } from '@angular/router';

export const epinRoutes: Routes = [];
