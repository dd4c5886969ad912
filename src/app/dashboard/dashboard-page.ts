import { Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import arrowForward from 'ionicons/arrow-forward.svg';
import cashOutline from 'ionicons/cash-outline.svg';
import gitNetworkOutline from 'ionicons/git-network-outline.svg';
import notificationsOutline from 'ionicons/notifications-outline.svg';
import peopleOutline from 'ionicons/people-outline.svg';
import personAddOutline from 'ionicons/person-add-outline.svg';
import shieldCheckmarkOutline from 'ionicons/shield-checkmark-outline.svg';
import walletOutline from 'ionicons/wallet-outline.svg';
import { NotificationCount } from '../core/feedback/notification-count';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { MemberMenu } from '../core/server/member-menu';
import type { Outcome } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { PictureDirective } from '../core/widgets/picture';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { SlidesComponent } from '../core/widgets/slides';
import { TryAgainComponent } from '../core/widgets/try-again';
import { withNumber } from '../core/widgets/with-number';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { dashboardLinks, type DashboardLink } from './dashboard-links';
import {
  DashboardService,
  type Business,
  type CurrentStatus,
  type DashboardModel,
  type DashboardSettingsModel,
  type Highlights,
} from './dashboard-service';
import { awardRow, businessRow, DatedRowsComponent, rewardRow } from './dated-rows';
import { highlightSlides } from './highlight-slides';

/** The member's overview. It loads anew each time it is entered. */
@Component({
  selector: 'app-dashboard',
  imports: [
    AppHeaderComponent,
    DatedRowsComponent,
    IonBadge,
    IonButton,
    IonContent,
    IonIcon,
    IonItem,
    IonList,
    IonRefresher,
    IonRefresherContent,
    IonSkeletonText,
    LabelNamePipe,
    NoRecordFoundComponent,
    PictureDirective,
    SectionTitleComponent,
    SlidesComponent,
    TryAgainComponent,
  ],
  templateUrl: './dashboard-page.html',
  styleUrl: './dashboard-page.scss',
})
export class DashboardPage {
  private readonly dashboard = inject(DashboardService);
  private readonly labels = inject(LabelService);
  private readonly memberMenu = inject(MemberMenu);
  private readonly notifications = inject(NotificationCount);
  protected readonly navigator = inject(Navigator);
  protected readonly values = inject(Values);

  protected readonly entry = screenEntry([LabelGroup.Dashboard], { when: 'told', load: (run) => this.load(run) });
  protected readonly goals = screenEntry([], { when: 'told', load: () => this.dashboard.getMyAwardStatusAndMyRoyaltyStatus(this.dashboardSettings()) });
  private readonly deshBoardData = signal<DashboardModel>({});
  private readonly BussinesList = signal<Business[]>([]);
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');
  protected readonly isDataLoaded = signal(false);
  protected readonly dashboardSettings = signal<DashboardSettingsModel>({});
  protected readonly highlights = signal<Highlights>({});
  protected readonly myCurrentStatus = signal<CurrentStatus>({});
  /** The placeholders take as much room as the content did, so that the member comes back to the same place in it. */
  protected readonly lastHeight = signal(0);

  /** Awards in the language that was chosen before, which show no more. */
  private readonly formerGoals = signal<DashboardModel | undefined>(undefined);
  private readonly currentGoals = computed(() => (this.goals.data() === this.formerGoals() ? undefined : this.goals.data()));
  protected readonly awards = computed(() => (this.currentGoals()?.myAwardstatusList ?? []).map(awardRow));
  protected readonly businesses = computed(() => this.BussinesList().map(businessRow));
  protected readonly rewards = computed(() => (this.currentGoals()?.myRewardstatusList ?? []).map(rewardRow));
  protected readonly areGoalsKnown = computed(() => !!this.currentGoals() && !this.goals.failed());
  protected readonly status = computed(() => {
    const { MystatusName, MyStatusConfDate } = this.myCurrentStatus();
    return [MystatusName, MyStatusConfDate && `on ${MyStatusConfDate}`].filter(Boolean).join(' ');
  });
  protected readonly slides = computed(() => highlightSlides(this.deshBoardData(), this.highlights()));
  protected readonly links = computed(() => dashboardLinks(this.dashboardSettings()));

  protected readonly tiles = [1, 2, 3, 4, 5, 6];
  protected readonly withNumber = withNumber;

  constructor() {
    addIcons({ arrowForward, cashOutline, gitNetworkOutline, notificationsOutline, peopleOutline });
    addIcons({ personAddOutline, shieldCheckmarkOutline, walletOutline });
    inject(EventService).selectLanguageChangeSubject.listen(() => {
      this.formerGoals.set(this.goals.data());
      this.fetchDashboard();
    });
  }

  ionViewWillEnter(): void {
    this.fetchDashboard();
  }

  /** The placeholders say that it loads; the control itself need not wait. */
  protected doRefresh(refresher: IonRefresher): void {
    this.deshBoardData.set({});
    this.fetchDashboard();
    void refresher.complete();
  }

  protected bellName(): string {
    const name = this.labels.getLanguageResoureString('Common.Notification') || 'Notifications';
    return this.values.notifyCount ? `${name}, ${this.values.notifyCount}` : name;
  }

  protected goToNotification(): void {
    void this.navigator.forward('notification', { showBack: true });
  }

  protected open({ path, counts }: DashboardLink): void {
    const dashboardSetting = JSON.stringify(this.values.dashboardSetting);
    void this.navigator.forward(path, undefined, counts && { showBack: 'true', ...counts, dashboardSetting });
  }

  protected fetchDashboard(): void {
    this.lastHeight.update((height) => this.content()?.nativeElement.offsetHeight || height);
    this.isDataLoaded.set(false);
    this.values.notifyCount = 0;
    void this.notifications.renew();
    void this.entry.enter();
  }

  private async load(run: AbortSignal): Promise<Outcome<DashboardModel>> {
    this.values.noRecordText = this.labels.getLanguageResoureString('app.common.norecord') || this.values.noRecordText;
    await this.memberMenu.renew();
    const reply = await this.dashboard.getMyDashboard();
    if (run.aborted) return reply;
    if (reply.ok) this.show(reply.data);
    this.isDataLoaded.set(true);
    return reply;
  }

  private show(data: DashboardModel): void {
    this.deshBoardData.set(data);
    this.dashboardSettings.set(data.dashboradSettings ?? {});
    this.values.dashboardSetting = this.dashboardSettings();
    this.BussinesList.set(data.BussinesList ?? []);
    this.highlights.set(data.hightlightModel ?? {});
    if (data.myCurrentStatus) this.myCurrentStatus.set(data.myCurrentStatus);
    void this.goals.enter();
  }
}
