/*
 * Draws a button with a picture above a name and reports a tap through choose. It keeps no state:
 * whether it looks chosen depends on the chosen input, which the parent has to change after a tap.
 * The chosen look hangs on the aria-pressed attribute, so removing that would also remove the
 * border and background.
 */
import { Component, input, output } from '@angular/core';
import { IonRippleEffect } from '@ionic/angular/ion-ripple-effect';
import { PictureDirective } from '../core/widgets/picture';

/** One of a few things to choose from, by its picture. */
@Component({
  selector: 'app-choice-tile',
  imports: [IonRippleEffect, PictureDirective],
  template: `
    <button type="button" class="ion-activatable" [attr.aria-pressed]="chosen()" (click)="choose.emit()">
      <img [appPicture]="picture()" instead="assets/default-image.svg" width="44" height="44" alt="" />
      <span>{{ name() }}</span>
      <ion-ripple-effect />
    </button>
  `,
  styles: `
    button {
      position: relative;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--s2);
      overflow: hidden;
      width: 100%;
      height: 100%;
      padding: var(--s3) var(--s1);
      border: 1px solid var(--line);
      border-radius: var(--r-card);
      background: var(--surface);
      color: var(--text);
      font: var(--t-small);
      font-weight: 600;
      overflow-wrap: anywhere;
    }
    [aria-pressed='true'] { border-color: var(--action); box-shadow: inset 0 0 0 1px var(--action); background: var(--action-bg); }
    img { border-radius: var(--r-control); background: var(--picture); object-fit: contain; }
  `,
})
export class ChoiceTileComponent {
  readonly name = input('');
  readonly picture = input<string | null | undefined>();
  /**
   * Angular writes false as the text "false" instead of dropping the attribute, so the button
   * counts as a toggle in both states.
   */
  readonly chosen = input(false);
  /**
   * Carries no value, so the parent must know which tile it listens to.
   */
  readonly choose = output();
}
