// The wrappers in @ionic/angular would bring the forms along.
import { menuController } from '@ionic/core/components';
import { defineCustomElement } from '@ionic/core/components/ion-menu.js';

// Wakes the `ion-menu` elements that the layout has drawn.
defineCustomElement();

export { menuController };
