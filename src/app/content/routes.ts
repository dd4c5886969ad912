import type { Routes } from '@angular/router';

export const contentRoutes: Routes = [];
