import type { EpinReportQuery } from './epin-records';
import { narrowedTab, openedTab, type ReportTabName, reportTabs } from './report-tabs';

const tabOf = (wanted: ReportTabName) => reportTabs.filter(({ name }) => name === wanted)[0];
const none = { seal: 'All', HToDate: '' } as const;

describe('what the e-pin report asks for', () => {
  it.each<[what: string, query: EpinReportQuery, expected: object]>([
    ['stock', openedTab(tabOf('StockInfo'), 'All'), { PinDetailsStatusAction: 'StockInfo', RequestNo: '', SerialNo: '0', PintypeId: 1, VoucherId: 0 }],
    ['active pins', openedTab(tabOf('Active'), 'All'), { pinDetailsStatus: 'ActivePin', RequestNo: null, SerialNo: null, PintypeId: 0, SealedAction: null, FromDate: '', ToDate: '' }],
    ['the same, drawn down', narrowedTab(tabOf('Active'), none), { pinDetailsStatus: 'ActivePin', RequestNo: null, SerialNo: '0', PintypeId: 0, SealedAction: null }],
    ['used pins', openedTab(tabOf('Used'), 'All'), { pinDetailsStatus: 'UsedPin', RequestNo: '', SerialNo: '0', PintypeId: 0, SealedAction: null }],
    ['sealed ones', openedTab(tabOf('Blocked'), 'Sealed'), { pinDetailsStatus: 'Blockedpin', RequestNo: null, SerialNo: '0', PintypeId: 0, SealedAction: 'Sealed' }],
    ['expired pins', openedTab(tabOf('Expired'), 'All'), { PinDetailsStatusAction: null, pinDetailsStatus: 'ExpiredPin', RequestNo: null, SerialNo: '0', PintypeId: 0, SealedAction: null }],
    ['transferred pins', openedTab(tabOf('TransferredPin'), 'All'), { pinDetailsStatus: 0, RequestNo: '', SerialNo: null, PintypeId: 0, SealedAction: null, MemberSideFlag: true }],
  ])('%s', (_, query, expected) => {
    const tab = reportTabs.find(({ status }) => status === query.pinDetailsStatus);
    const common = { PinDetailsStatusAction: tab?.name, WebApiFlag: true, HFromDate: '', HToDate: '', VoucherId: 0 };
    expect(JSON.parse(JSON.stringify(query))).toEqual({ ...common, ...expected });
  });

  it.each<[tab: ReportTabName, type: 'OrderNo' | 'SerialNo', typed: string, RequestNo: string | null, SerialNo: string | null]>([
    ['Blocked', 'SerialNo', '88', null, '88'],
    ['Used', 'SerialNo', '88', '', '88'],
    ['Used', 'SerialNo', '', '', '0'],
    ['Used', 'OrderNo', '61', '61', '0'],
    ['Active', 'OrderNo', '', '', null],
  ])('%s with the %s "%s"', (name, RequestType, typed, RequestNo, SerialNo) => {
    expect(narrowedTab(tabOf(name), { seal: 'All', RequestType, RequestNo: typed })).toMatchObject({ RequestNo, SerialNo });
  });
});
