/**
 * Label keys for the choices to recharge or pay: mobile, TV, internet and electricity.
 */
export const rechargeModuledashboard = [
  'rechargemodule.dashboard.label.rechargeorpay',
  'rechargemodule.dashboard.label.mobile',
  'rechargemodule.dashboard.label.tv',
  'rechargemodule.dashboard.label.internet',
  'rechargemodule.dashboard.label.electricity',
];
