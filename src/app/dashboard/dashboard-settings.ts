import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { Outcome } from '../core/server/reply';
import { Values, type ServerRecord } from '../core/state/values';
import type { DashboardModel } from './dashboard-service';

type Call = (settings: ServerRecord) => Promise<Outcome<DashboardModel>>;

/** Sends a call with the dashboard's settings: those that came in the address, else those of the last dashboard. */
export function withDashboardSettings(): (call: Call) => Promise<Outcome<DashboardModel>> {
  const { dashboardSetting } = inject(ActivatedRoute).snapshot.queryParams;
  const values = inject(Values);
  return (call) => call(parsed(dashboardSetting) ?? values.dashboardSetting);
}

function parsed(text: string | undefined): ServerRecord | null {
  try {
    return JSON.parse(text ?? 'null');
  } catch {
    return null;
  }
}
