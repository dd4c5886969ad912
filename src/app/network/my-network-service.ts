import { Service } from '@angular/core';
import { Action, Controller } from '../core/server/app-constants';
import type { Answer } from '../core/server/base-api-provider';
import type { MemberSearchMatch } from '../core/server/records/report-records';
import { clearMessage, counted, envelope, failed, plainNumber } from '../core/server/reply';
import { json, ServerCalls } from '../core/server/server-calls';
import type {
  GenerationDownlineReply, GenerationDownlineRequest, IdWiseDownlineRecord, MyDirectReply, MyDirectRequest, MyDownlineReply,
} from './downline-records';
import type { Figure, GenerationTreeRequest } from './tree-records';
import { generationTree, tree } from './tree-reply';

const byGenerations = ({ memId, pageNo, isStatusImg }: GenerationTreeRequest) => ({ memId, pageNo, isStatusImg });

/** When the request fails, only what the server itself has to say is told. An error text counts in any case. */
const directs = (answer: Answer) => {
  if (!answer.ok) return failed(answer, ['server_error']);
  const message = clearMessage(answer);
  return message.ok ? counted<MyDirectReply>(answer) : message;
};

/** The member's network: its trees, and the reports about those below. */
@Service()
export class MyNetworkService extends ServerCalls {
  readonly getBinaryTreeView = this.get(Controller.MyNetwork, Action.BinaryTreeView, tree, (memId: Figure) => ({ memId }));
  readonly getGenerationViewApi = this.get(Controller.MyNetwork, Action.GenerationTreeView, generationTree, byGenerations);
  /** The generation tree by places: below a member stand those who hang there in the binary tree. */
  readonly getGenerationAdjViewApi = this.get(Controller.MyNetwork, Action.GetTreeGenerationAdj, generationTree, byGenerations);

  readonly getMyDirects = this.post(Controller.MyNetwork, Action.MyDirect, directs, (model: MyDirectRequest) => ({ s: json(model) }));
  /** Nothing but the days narrows this report, written "DD-MM-YYYY". */
  readonly getMyDownline = this.get(Controller.MyNetwork, Action.MyDownline, counted<MyDownlineReply>,
    (startIndex: number, length: number, frmDate: string, toDate: string) => ({
      startIndex,
      length,
      frmDate,
      toDate,
      frmLevel: '',
      toLevel: '',
      ddProduct: '',
      positionId: '',
      selectedPayoutValue: '',
      selectedPlanType: '',
    }));
  readonly getIdWiseDownline = this.get(Controller.MyNetwork, Action.idWiseDownline, counted<IdWiseDownlineRecord[]>,
    (start: number, member?: MemberSearchMatch) => ({
      start,
      MemID: member?.MJD_MemID ?? '',
      dateFrom: '',
      dateTo: '',
      MemNo: member?.MJD_MemNo ?? '',
      SearchFirstName: member?.Name ?? '',
    }));
  readonly getGenerationDownline = this.post(Controller.MyNetwork, Action.GenerationDownline, counted<GenerationDownlineReply>,
    (model: GenerationDownlineRequest) => model);
  readonly getAutoSearchTerm = this.get(Controller.commonUtility, Action.SearchTermAutoComplete, envelope<MemberSearchMatch[]>,
    (term: string) => ({ term }));
  /** Unused so far: the filter of the generation tree searches with `getAutoSearchTerm`, too. */
  readonly getAutoSearchTermForGenration = this.get(Controller.commonUtility, Action.SearchTermAutoCompleteGeneration,
    envelope<MemberSearchMatch[]>, (term: string) => ({ term }));
  /** Says which summary `getMyDownline` brings. */
  readonly getPlansettingmain = this.get(Controller.commonUtility, Action.GetPlansettingmain, plainNumber);
}
