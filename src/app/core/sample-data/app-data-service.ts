import { Service } from '@angular/core';

/** Made-up records for screens that have no data of their own yet. Each call gives a list that the caller may change. */
@Service()
export class AppDataService {
  getDashboardSchemeDetails(): SchemeRecord[] {
    return [
      {
        name: 'Monsoon scheme',
        startDate: '01/07/2025',
        endDate: '30/09/2025',
        schemeDescription: 'Monsoon scheme, July to September 2025',
        offerName: 'Weekend in the hills',
        groupBV: 75000,
        pendingGroupBV: 18500,
        numberOfLeg: 4,
      },
      scheme('Harvest scheme', '01/10/2025', '30/11/2025', 60000, 60000, 3),
      scheme('Festival scheme', '15/10/2025', '15/11/2025', 40000, 12750, 2),
      scheme('New year scheme', '01/12/2025', '31/01/2026', 90000, 90000, 4),
      scheme('Spring scheme', '01/03/2026', '30/04/2026', 50000, 34200, 3),
      scheme('Anniversary scheme', '01/05/2026', '31/05/2026', 100000, 71000, 5),
    ];
  }

  getRepurchaseScheme() {
    return [{ groupBV: 100, count: 5, couponAmount: 500 }];
  }

  getFastTrackScheme() {
    return [
      { rank: 1, BV: 50 },
      { rank: 2, BV: 100 },
    ];
  }

  getCurrentBusiness() {
    return [
      business('VLMRA4821K', 'Asha Verghese', 'Director', 'Senior director', 184200, 1052600),
      business('VLMTC7390B', 'Tomas Celik', 'Manager', 'Manager', 42150, 39800),
      business('VLMNO1257F', 'Nadia Oyelaran', 'Director', 'Director', 96400, 101300),
      business('VLMPH6604D', 'Paolo Hendricks', 'Associate', 'Manager', 8700, 27950),
      business('VLMSK9138M', 'Sunita Karanja', 'Associate', 'Associate', 0, 1200),
    ];
  }
}

export interface SchemeRecord {
  name: string;
  startDate: string;
  endDate: string;
  schemeDescription: string;
  offerName?: string;
  groupBV: number;
  pendingGroupBV: number;
  numberOfLeg: number;
}

const scheme = (
  name: string,
  startDate: string,
  endDate: string,
  groupBV: number,
  pendingGroupBV: number,
  numberOfLeg: number,
): SchemeRecord => ({ name, startDate, endDate, schemeDescription: name, groupBV, pendingGroupBV, numberOfLeg });

const business = (
  ID: string,
  name: string,
  lastPayoutRank: string,
  currentPayoutRank: string,
  lastPayoutBV: number,
  currentPayoutBV: number,
) => ({ ID, name, lastPayoutRank, currentPayoutRank, lastPayoutBV, currentPayoutBV });
