import type { Outcome } from '../core/server/reply';
import type { MyNetworkService } from './my-network-service';
import type { GenerationTreeRequest, Tree } from './tree-records';

/** What one of the three trees has of its own. */
export interface TreeKind {
  title: string;
  /** Two places below each, or three. */
  type: 'Binary' | 'Generation';
  load: (network: MyNetworkService, request: GenerationTreeRequest) => Promise<Outcome<Tree>>;
  /** How the server is asked for the signed-in member, at first and after Clear: by the number or by 0. */
  first: 'own' | 0;
  cleared: 'own' | 0;
  /** The way back is made of the members whom one left, or of those whom one went to. */
  wayBack?: 'left' | 'entered';
  /** The directs of the member at the top stand on several pages. */
  pages?: true;
  /** Coming back to the screen shows the signed-in member. */
  startsAnew?: true;
  /** A tapped picture puts the loader in place of the tree. */
  tapHides?: true;
  /** The legend shows only while the tree is as the server last sent it. */
  legendWaits?: true;
  /** Pictures are asked for once for each member at the top. */
  picturesOnce?: true;
  refusalsInAlert?: true;
  /** Plans with which nobody can be registered from a free place. */
  closedPlans?: string[];
  landscape?: true;
  search: SearchRules;
}

/** How a tree's search dialog differs. */
export interface SearchRules {
  title: string;
  shortest: number;
  trims?: true;
  showsNumbers?: true;
  /** Apply without a member is a fault, not a Clear. */
  needsMember?: true;
  /** What was sought is there again when the dialog opens after a Clear. */
  outlivesClear?: true;
}

const byName: SearchRules = { title: 'generationtree.filter.title', shortest: 3, trims: true, needsMember: true };

export const trees = {
  binary: {
    title: 'Admin.MemberReport.TreeView',
    type: 'Binary',
    load: (network, { memId }) => network.getBinaryTreeView(memId),
    first: 'own',
    cleared: 'own',
    wayBack: 'left',
    startsAnew: true,
    tapHides: true,
    closedPlans: ['1', '3', '4'],
    landscape: true,
    search: { ...byName, outlivesClear: true },
  },
  generation: {
    title: 'admin.reports.generationtree',
    type: 'Generation',
    load: (network, request) => network.getGenerationViewApi(request),
    first: 0,
    cleared: 0,
    wayBack: 'entered',
    pages: true,
    refusalsInAlert: true,
    search: byName,
  },
  placement: {
    title: 'Admin.Reports.GenerationTreeAdj',
    type: 'Generation',
    load: (network, request) => network.getGenerationAdjViewApi(request),
    first: 0,
    cleared: 'own',
    legendWaits: true,
    picturesOnce: true,
    refusalsInAlert: true,
    landscape: true,
    search: { title: 'app.setting.filter', shortest: 4, showsNumbers: true },
  },
} satisfies Record<string, TreeKind>;
