import type { RecordRow } from '../core/widgets/record-card';
import type { EpinReportQuery, EpinReportRow } from './epin-records';

export type ReportTabName = 'StockInfo' | 'Active' | 'Used' | 'Blocked' | 'Expired' | 'TransferredPin';

/** Whether the codes have been revealed. */
export type Seal = 'All' | 'Sealed' | 'UnSealed';

export interface ReportTab {
  name: ReportTabName;
  label: string;
  /** What the server calls it; the vouchers in stock have no word. */
  status?: string | 0;
  /** The member can narrow it to sealed or unsealed pins. */
  hasSeals?: true;
  rows: RecordRow<EpinReportRow>[];
}

const serial = { label: 'serialno', text: 'SerialNo' } as const;
const code = { label: 'secretcode', text: 'SecretCode' } as const;
const type = { label: 'epintype', text: 'EpinType' } as const;

export const reportTabs: ReportTab[] = [
  {
    name: 'StockInfo',
    label: 'member.epin.epinreport.stockinfo',
    rows: [
      type,
      { label: 'member.epin.epinreport.activeepins', text: 'Active' },
      { label: 'member.epin.epinreport.usedepins', text: 'Used' },
      { label: 'member.epin.epinreport.blockedepins', text: 'Blocked' },
      { label: 'member.epin.epinreport.expiredepins', text: 'Expired' },
    ],
  },
  {
    name: 'Active',
    label: 'member.epin.epinreport.activeepins',
    status: 'ActivePin',
    hasSeals: true,
    // The code, or the way to it, is for the screen to add.
    rows: [serial, type, { label: 'epinreceiveddate', text: 'EpinReceivedDate' }, { label: 'epinexpireddate', text: 'EpinExpiredDate' }],
  },
  {
    name: 'Used',
    label: 'member.epin.epinreport.usedepins',
    status: 'UsedPin',
    rows: [serial, code, type, { label: 'epinuseddate', text: 'EpinUsedDate' }, { label: 'userinfo', text: 'UserInfo' }],
  },
  {
    name: 'Blocked',
    label: 'member.epin.epinreport.blockedepins',
    status: 'Blockedpin',
    hasSeals: true,
    rows: [serial, code, type, { label: 'EpinBlockedDate', text: 'EpinBlockedDate' }],
  },
  {
    name: 'Expired',
    label: 'member.epin.epinreport.expiredepins',
    status: 'ExpiredPin',
    hasSeals: true,
    rows: [serial, code, type, { label: 'epinexpireddate', text: 'EpinExpiredDate' }],
  },
  {
    name: 'TransferredPin',
    label: 'member.epin.epinreport.transferredepins',
    status: 0,
    rows: [
      serial, code, type, { label: 'EpinTransferredDate', text: 'EpinTransferredDate' }, { label: 'TransferFrom', text: 'TransferFrom' },
      { label: 'TransferTo', text: 'TransferTo' },
    ],
  },
];

/** What narrows a tab; empty texts and 0 narrow nothing. */
export interface PinNarrowing {
  seal: Seal;
  HFromDate?: string;
  HToDate?: string;
  RequestType?: 'OrderNo' | 'SerialNo';
  RequestNo?: string;
  PintypeId?: number | string;
  VoucherId?: number | string;
}

/** The server takes nothing for an answer in different ways: as an empty text here, as null there, "0" for a serial number. */
export function narrowedTab({ name, status, hasSeals }: ReportTab, wanted: PinNarrowing): EpinReportQuery {
  const { seal, HFromDate = '', HToDate, RequestType, RequestNo = '', PintypeId, VoucherId } = wanted;
  const isStock = name === 'StockInfo';
  const noOrder = isStock || name === 'Used' ? '' : null;
  const noSerial = RequestType === 'OrderNo' && name === 'Active' ? null : '0';
  const seals = hasSeals && seal !== 'All' ? seal : null;
  return {
    PinDetailsStatusAction: name === 'Expired' ? null : name,
    pinDetailsStatus: status,
    WebApiFlag: true,
    HFromDate,
    HToDate,
    RequestNo: RequestType === 'OrderNo' ? RequestNo : noOrder,
    SerialNo: (RequestType === 'SerialNo' && RequestNo) || noSerial,
    PintypeId: PintypeId || Number(isStock),
    VoucherId: VoucherId || 0,
    SealedAction: isStock ? undefined : seals,
    MemberSideFlag: name === 'TransferredPin' || undefined,
  };
}

/** A tab that the member has just chosen. */
export function openedTab(tab: ReportTab, seal: Seal): EpinReportQuery {
  const query = narrowedTab(tab, { seal, HToDate: '' });
  if (tab.name === 'Active') return { ...query, SerialNo: null, FromDate: '', ToDate: '' };
  return tab.name === 'TransferredPin' ? { ...query, RequestNo: '', SerialNo: null } : query;
}

/** The report as it opens. */
export const firstQuery: EpinReportQuery = {
  PinDetailsStatusAction: 'StockInfo', HFromDate: '', HTodate: '', RequestNo: '', SerialNo: '0', PintypeId: 1, VoucherId: 0, SealedAction: '',
};
