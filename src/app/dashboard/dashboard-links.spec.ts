import { dashboardLinks } from './dashboard-links';

describe('links of the dashboard', () => {
  const binary = ['todayDownline12', 'totalDownline12'];

  it.each([
    [{}, []],
    [{ getPlanType: 4 }, []],
    [{ getPlanType: 1 }, binary],
    [{ getPlanType: '2' }, binary],
    [{ getPlanType: 3, ForthComingPayoutcounts: true }, [...binary, 'todayGenDownline3', 'totalGenDownline3', undefined]],
  ])('%j: the new members, then %j', (settings, pages) => {
    const [first, ...counts] = dashboardLinks(settings);
    expect([first.path, first.counts]).toEqual(['dashboard-recent-joining', undefined]);
    expect(counts.map((link) => link.counts?.page)).toEqual(pages);
  });
});
