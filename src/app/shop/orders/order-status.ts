import type { Tone } from '../../core/widgets/status-chip';

/** How a status looks. */
export interface StatusLook {
  tone: Tone;
  icon: 'stopwatch-outline' | 'time-outline' | 'checkmark-circle' | 'close-circle';
}

const busy: StatusLook = { tone: 'busy', icon: 'stopwatch-outline' };
const good: StatusLook = { tone: 'good', icon: 'checkmark-circle' };
const bad: StatusLook = { tone: 'bad', icon: 'close-circle' };
const onItsWay: StatusLook = { tone: 'wait', icon: 'checkmark-circle' };

/** By the server's texts, blanks and capitals as it writes them; any other status has no chip. */
export const listStatuses: Record<string, StatusLook & { label: string }> = {
  'Processing': { ...busy, label: 'order.label.processing' },
  'Pending': { ...busy, icon: 'time-outline', label: 'order.label.pending' },
  'Cancelled': { ...bad, label: 'order.label.cancelled' },
  'Completed': { ...good, label: 'order.label.successfully' },
  'Rejected ': { ...bad, icon: 'checkmark-circle', label: 'order.label.Rejected' },
  'Ready For Delivery': { ...onItsWay, label: 'order.label.ReadyForDelivery' },
  'In Transit': { ...onItsWay, label: 'order.label.InTransit' },
  'Out for Delivery': { ...onItsWay, label: 'order.label.OutForDelivery' },
  'Order Prepared': { ...onItsWay, label: 'order.label.readyfordelivery' },
};

/** By the number of the status; any other one has no line. */
export const detailStatuses: Record<string, StatusLook> = {
  10: busy,
  20: busy,
  30: good,
  40: bad,
  90: bad,
  120: { ...onItsWay, icon: 'time-outline' },
  130: { ...onItsWay, icon: 'time-outline' },
};
