/*
 * Declares the server calls for messages, folders and notifications as ready-made functions. Each
 * field joins a controller and an action with the rule that reads the answer and, where arguments
 * are needed, a function that turns them into parameters. Calls that fetch data mostly use
 * envelopeIfAny, while those that change something use secretMessage and give back its text.
 */
import { Service } from '@angular/core';
import { Action, Controller } from '../core/server/app-constants';
import { envelopeIfAny } from '../core/server/reply';
import type { PagedListModel } from '../core/server/records/content-records';
import { json, ServerCalls, text } from '../core/server/server-calls';
import { countedIfAny, secretMessage } from './communication-replies';
import type * as Message from './communication-types';

/** Messages between members and the company. Each action answers with a text for the member. */
@Service()
export class CommunicationService extends ServerCalls {
  /** Messages of a folder, or of the inbox when both are empty. */
  readonly getInboxMsg = this.get(Controller.comunicationCenter, Action.Inbox, envelopeIfAny<Message.InboxReply>,
    (id: Message.Id, name: string) => ({ id, name }));
  readonly getSentHistory = this.get(Controller.comunicationCenter, Action.SentMessages,
    envelopeIfAny<{ sentMessgesHeaderDataTable?: Message.MessageRow[] | null }>);
  /**
   * Takes a single id or a text: the id 7 is passed to json as { SelectedMessages: 7 }.
   */
  readonly deleteMessageApi = this.post(Controller.comunicationCenter, Action.DeleteInboxMesages, secretMessage,
    (SelectedMessages: Message.Id) => ({ s: json({ SelectedMessages }) }));
  /**
   * The folder goes in `s` and the messages in `o`, both as plain text rather than JSON. The ids
   * form one string; idList makes '4,7,' of the rows 4 and 7.
   */
  readonly moveToFolder = this.post(Controller.comunicationCenter, Action.MesagesMoveToFolders, secretMessage,
    (folder: Message.Id, ids: string) => ({ s: text(folder), o: text(ids) }));

  readonly getFoldersList = this.get(Controller.comunicationCenter, Action.Folders,
    envelopeIfAny<{ folderHeaderDataTable?: Message.FolderRow[] | null }>);
  /**
   * Uses the same action as getFoldersList; only post instead of get makes it create a folder.
   */
  readonly createFolderApi = this.post(Controller.comunicationCenter, Action.Folders, secretMessage,
    (Name: string) => ({ s: json({ Name }) }));
  readonly deleteFolderApi = this.post(Controller.comunicationCenter, Action.DeleteFolders, secretMessage,
    (SelectedFolders: string) => ({ s: json({ SelectedFolders }) }));

  readonly getComposeMessage = this.get(Controller.comunicationCenter, Action.ComposeMessage, envelopeIfAny<Message.ComposeMessageModel>);
  /**
   * The search takes a whole message as its parameter, so a caller without one has to pass a blank
   * model.
   */
  readonly getSerchedDownlines = this.post(Controller.comunicationCenter, Action.composeMessageSearchResult,
    envelopeIfAny<{ composeMessageDataTable?: Message.DownlineRow[] | null }>,
    (model: Message.ComposeMessageModel) => ({ s: json(model) }));
  readonly sendMessage = this.post(Controller.comunicationCenter, Action.ComposeMessage, secretMessage,
    (model: Message.ComposeMessageModel) => ({ s: json(model) }));
  /**
   * memId is read inside the function, hence at each call and not when the service is created.
   */
  readonly getreplyMessage = this.get(Controller.comunicationCenter, Action.ReplyMessage, envelopeIfAny<object>,
    (id: Message.Id) => ({ id, memid: this.values.memId }));

  /**
   * The list is paged, so the rule delivers the total beside the rows.
   */
  readonly getNotifications = this.post(Controller.MyDetails, Action.Notifications,
    countedIfAny<{ Items?: Message.NotificationRow[] | null }>,
    (model: PagedListModel) => ({ s: json(model) }));
}
