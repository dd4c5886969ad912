import { Service } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

/** What `Dialogs` shows them with. It loads once the first screen stands. */
@Service()
export class Modals extends ModalController {}
