import type { Animation } from '@ionic/angular';
import { createAnimation } from '@ionic/core/components';

/** Filter dialogs come in from the right. Where motion is unwanted Ionic takes the time out of it. */
export function enterAnimatiFilterModal(dialog: HTMLElement): Animation {
  const root = dialog.shadowRoot ?? dialog;
  const backdrop = createAnimation().addElement(root.querySelectorAll('ion-backdrop')).fromTo('opacity', '0.01', 'var(--backdrop-opacity)');
  const card = createAnimation()
    .addElement(root.querySelectorAll('.modal-wrapper'))
    .keyframes([
      { offset: 0, opacity: '1', transform: 'translateX(100%)' },
      { offset: 1, opacity: '1', transform: 'translateX(0)' },
    ]);
  return createAnimation().addElement(dialog).easing('cubic-bezier(.1, .7, .1, 1)').duration(500).addAnimation([backdrop, card]);
}

export const leaveanimationFilterModal = (dialog: HTMLElement): Animation => enterAnimatiFilterModal(dialog).direction('reverse');
