import type { Routes } from '@angular/router';

export const qualificationRoutes: Routes = [];
