import { Component, input } from '@angular/core';
import checkmark from 'ionicons/checkmark.svg';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { addIcons, IonIcon } from './icons';
import { ValueArrayPipe } from './value-array-pipe';

/** The server's names show as they are; a step of the app's own has a label key. */
export interface Step {
  name?: string;
  label?: string;
  detail: string;
}

/** How the server tells it: each list as one text, such as "['Packed','Shipped']". */
export interface StepLists {
  PinStatusList: string;
  PinStatusDateList: string;
  MemberNameList: string;
  MemberNoList: string;
}

const readList = new ValueArrayPipe();

/** A list that is too short leaves its part of a step empty. No list at all reads as one empty entry, which is no step. */
export function stepsIn({ PinStatusList, PinStatusDateList, MemberNameList, MemberNoList }: StepLists): Step[] {
  const [days, names, numbers] = [PinStatusDateList, MemberNameList, MemberNoList].map((list) => readList.transform(list));
  return readList
    .transform(PinStatusList)
    .map((name, at) => ({ name, detail: [days[at], names[at], numbers[at] && `(${numbers[at]})`].filter(Boolean).join(' ') }))
    .filter(({ name, detail }) => name || detail);
}

/** What has happened to a parcel or an e-pin, the newest last. */
@Component({
  selector: 'app-steps',
  imports: [IonIcon, LabelNamePipe],
  template: `
    <ol>
      @for (step of steps(); track $index) {
        <li>
          <ion-icon name="checkmark" aria-hidden="true" /><b>{{ step.label ? (step.label | labelname) : step.name }}</b><span>{{ step.detail }}</span>
        </li>
      }
    </ol>
  `,
  styles: `
    :host { display: block; }
    ol { margin: 0; padding: 0; list-style: none; }
    li { position: relative; display: grid; grid-template-columns: 24px 1fr; column-gap: var(--s3); padding-bottom: var(--s4); }
    li:last-child { padding-bottom: 0; }
    li:not(:last-child)::before { content: ''; position: absolute; top: 26px; bottom: 2px; left: 11px; border-left: 2px solid var(--edge); }
    ion-icon { --ionicon-stroke-width: 64px; grid-row: span 2; width: 14px; height: 14px; padding: 3px; }
    ion-icon { border: 2px solid var(--edge); border-radius: 50%; color: var(--soft); }
    li:last-child ion-icon { border-color: var(--action); background: var(--action); color: var(--on-action); }
    b { font: var(--t-strong); line-height: 24px; }
    span { grid-column: 2; font: var(--t-small); color: var(--soft); }
  `,
})
export class StepsComponent {
  readonly steps = input.required<Step[]>();

  constructor() {
    addIcons({ checkmark });
  }
}
