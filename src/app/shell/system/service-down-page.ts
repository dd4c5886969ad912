import { Component, inject } from '@angular/core';
import { Values } from '../../core/state/values';
import serviceDown from './service-down.svg';
import { SystemNotice } from './system-notice';
import { WayOn } from './way-on';

/** Opened when the service is down, with the server's texts, and when the server cannot be reached, with our own. */
@Component({
  selector: 'app-service-down',
  imports: [SystemNotice, WayOn],
  template: `
    <app-system-notice
      [picture]="picture"
      [heading]="values.serviceDownMsg1 || 'The service cannot be reached'"
      [line]="values.serviceDownMsg2 || 'Please try again later.'"
    >
      <app-way-on />
    </app-system-notice>
  `,
})
export class ServiceDownPage {
  protected readonly picture = serviceDown;
  protected readonly values = inject(Values);
}
