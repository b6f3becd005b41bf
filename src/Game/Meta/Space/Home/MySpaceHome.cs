/*
 * Shows a player's profile, either the own one or that of a visited player. OnEnabled and
 * UseOtherPlayerInfo both lead to Begin, which schedules two things: UpdateContent draws
 * everything from ShownInfo and may run often, while Arrive sends the requests that belong to one
 * showing. Answers and events mostly change the shown info and then call MarkDirty, so drawing
 * stays in UpdateContent and the methods it calls. The counts of fans, flowers and gifts have
 * their own path through UpdateRelationCount.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The first tab of a space: who the player is, the snake as it is dressed, and what a visitor can do.</summary>
[PerLogin]
public partial class MySpaceHome : MySpaceTabPage
{
    public enum HeadNews { NothingNew, NewFrame, NewIcon }
    public enum Royale { BRGradeItem, RoyaleLocked }

    /// <summary>How many have listened to the player's voice since they were told of it.</summary>
    public static int SomeoneListenedToYourVoice => CountOf(ModuleType.HAS_NEW_PLAYAUDIO);

    /// <summary>The list of visitors opens with the space.</summary>
    public static bool JumpToVisitorPage;

    public PlayerInfoUI m_PlayerInfoUI;
    public MySpaceFlower m_FlowerPanel;
    public MySpaceHomeTitle m_SpaceHomeTitle;
    public MySpaceSnake m_Snake;
    public Text m_RoleID, m_Online, m_Follow, m_Fans, m_FlowersTotal, m_FlowersWeek, m_GiftNums, m_VisitNumTxt, m_PlayNumTxt, m_UnionName;
    public InputField m_Description;

    /// <summary>On the head.</summary>
    public UIState<HeadNews> m_TipsState;
    public GradeItem m_GradeItem;
    public BRGradeItem m_BRGradeItem;
    public UIState<Royale> m_BRGradeItemState;
    public DressLevelItemUI m_DressLevel;
    public HomeLandRank m_HomeLandRank;
    public Image m_UnionIcon;
    public AudioUI m_AuditionBtn;
    public FollowStateItem m_FollowStatus;
    public FlowerButton m_FlowerButton;
    public ChangeAccountNameButton m_ChangeAccountNameButton;

    /// <summary>Only in the own space.</summary>
    public SceneObject m_RecordBtn, m_VisitorBtn, m_AccountButton, m_FlowerTrends;
    public Button m_Portrait;

    /// <summary>Only for visitors.</summary>
    public SceneObject m_Watch, m_Join, m_FriendshipButton, m_InviteJoinUnionBtn;
    public SceneObject m_UnionInfo, m_RecordRedPoint, m_RedPointAccount, m_NewVisitorRedPoint;

    /// <summary>Whom the buttons for following and for flowers are about.</summary>
    uint m_Receiver;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        m_PlayerInfoUI.UseOtherPlayerInfo(info?.publicInfo!, id);
        m_FlowerPanel.UseOtherPlayerInfo(id, info);
        // Must not be CountFlowers: that marks the rank lists dirty, their redraw would call this
        // again, and the two would go round without end.
        m_FlowerPanel.OnFlowerRankChanged = UpdateRelationCount;
        m_Snake.PlayEntrance();
        // Makes the next ShowButtons set up the follow and flower buttons again, even when the
        // same player is shown.
        m_Receiver = 0;
        Begin();
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnPlayerInfoChanged, MarkDirty);
        shown.Listen(ref OnFollowListChanged, MarkDirty);
        shown.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, ShowRedPoints);
        shown.Listen(ref OnSendGiftSuccess, _ => UpdateRelationCount());
        shown.Listen(GameMsgUdpService.OnVisited, news =>
        {
            // The news is about the player's own space. Flowers need only new counts and rank
            // lists, whereas visitors and gifts run the whole of Arrive again.
            if (IsOtherPlayer) return;
            if (news == ModuleType.FLOWERS) CountFlowers();
            else if (news is ModuleType.NEW_VISITORS or ModuleType.NEW_GIFTS) this.DrawSoon(Arrive);
        });
        Begin();
    }

    /// <summary>
    /// Empties the two texts that are filled by Arrive, so that those of the previous player don't
    /// stand there until the new ones come.
    /// </summary>
    void Begin()
    {
        (m_VisitNumTxt.Value, m_Online.Value) = ("", "");
        MarkDirty();
        this.DrawSoon(Arrive);
    }

    void MarkDirty() => this.DrawSoon(UpdateContent);

    /// <summary>What is asked and told once for each showing, not at each redraw.</summary>
    void Arrive()
    {
        UIScope scope = this.RenewScope();
        if (IsOtherPlayer)
        {
            m_VisitNumTxt.Value = StringUtility.FormatAmount(ShownInfo?.visitorInfo?.total ?? 0);
            scope.SendNoWait(new HttpRequestPlayerOnlineStatus { requestID = PlayerID }, answer =>
                m_Online.Value = $"({(answer.onlineStatus == (int)OnlineStatus.ONLINE ? Localization.Online : Localization.Offline)})");
            // A visitor stops here: opening the space, and the news about the voice, concern only
            // its owner.
            return;
        }
        // Fans, flowers and gifts come while nobody looks.
        UpdateRelationCount();
        scope.Send(new HttpRequestOpenMySpace(), answer =>
        {
            // Written back into PlayerInfo, so that its later readers find the same visitor
            // numbers as this text.
            PlayerInfo?.visitorInfo = answer.visitorInfo;
            m_VisitNumTxt.Value = StringUtility.FormatAmount(answer.visitorInfo?.total ?? 0);
            // Waits for the answer, so the visitor numbers are already stored when the list opens.
            if (JumpToVisitorPage) OnClickVisitorBtn();
        });
        // How often the greeting was played is counted there.
        if (Announce(ModuleType.HAS_NEW_PLAYAUDIO, Localization.SomeoneListenedToYourVoice)) RefreshPlayerInfo();
    }

    void UpdateContent()
    {
        // Without publicInfo nothing is drawn and the old content stays, since the methods below
        // read its grade and name without a test.
        if (ShownInfo is not { publicInfo: not null } info) return;
        m_Snake.Show(info);
        m_SpaceHomeTitle.SetInfo(info);
        ShowIntroduction(info);
        ShowCounts(info);
        ShowBadges(info);
        ShowButtons(info);
        ShowRedPoints();
    }

    void ShowIntroduction(HttpResponsePlayerInfo info)
    {
        m_RoleID.Value = $"ID:{PlayerID}";
        m_Description.Interactable = !IsOtherPlayer;
        m_Description.Placeholder?.Value = IsOtherPlayer ? Localization.NotSignStr : Localization.SpaceDescriptionPlaceholder;
        // A redraw can come while the player is writing, and would replace the unsaved text with
        // the old description.
        if (!m_Description.Focused) m_Description.SetSilently(info.description);
        // Decides four things together: with a recording, the play button and its count are shown;
        // without one, the red point is.
        bool hasVoice = RemoteTexture.IsAddress(info.mySpaceAudio?.uploadUrl);
        m_RecordBtn.SetActive(!IsOtherPlayer);
        m_RecordRedPoint.SetActive(!hasVoice);
        m_AuditionBtn.Owner.SetActive(hasVoice);
        m_AuditionBtn.SetData(m_OtherPlayerID, info.mySpaceAudio);
        m_PlayNumTxt.Owner.SetActive(hasVoice);
        m_PlayNumTxt.Value = Localization.PlayNumTxt + StringUtility.FormatAmount(info.audioPlayNum);
    }

    /// <summary>
    /// UpdateRelationCount writes new numbers into the same info object, and they reach these texts
    /// at the redraw it asks for.
    /// </summary>
    void ShowCounts(HttpResponsePlayerInfo info)
    {
        m_Follow.Value = StringUtility.FormatAmount(info.followNum);
        m_Fans.Value = StringUtility.FormatAmount(info.fansNum);
        m_FlowersWeek.Value = StringUtility.FormatAmount(info.flowerWeekNum);
        m_FlowersTotal.Value = StringUtility.FormatAmount(info.flowerTotalNum);
        m_GiftNums.Value = StringUtility.FormatAmount(info.totalReceiveGiftCount);
    }

    void ShowBadges(HttpResponsePlayerInfo info)
    {
        m_GradeItem.SetGrade(info.publicInfo.grade, false);
        // A comparison with null is false, so while Settings is missing the battle royale grade
        // shows as unlocked.
        m_BRGradeItemState.State = info.bestGrade < Settings?.messUnlockGrade ? Royale.RoyaleLocked : Royale.BRGradeItem;
        m_BRGradeItem.SetInfo(LocalDataCenter.GetParam(info.publicInfo, PublicParamType.BattleRoyaleScores));
        // A level of 0 is shown as 1.
        m_DressLevel.SetLevel(Math.Max(1, LocalDataCenter.GetParam(info.publicInfo, PublicParamType.DressLevel)));
        m_HomeLandRank.SetInfo(info.publicInfo, true, PlayerID);

        // Here the same rule for null works the other way: without Settings, the guild and the
        // invitation both stay hidden.
        bool knowsGuilds = info.bestGrade >= Settings?.unionUnlockGrade;
        m_UnionInfo.SetActive(knowsGuilds && info.curUnionID > 0);
        // An invitation needs a shown player without a guild and a local player who has one: 0
        // there and 12 here shows the button.
        m_InviteJoinUnionBtn.SetActive(knowsGuilds && info.curUnionID == 0 && PlayerInfo?.curUnionID > 0);
        if (m_UnionInfo.ActiveSelf) (m_UnionIcon.Sprite, m_UnionName.Value) = (GuildSigns.Crest(info.curUnionIcon), info.curUnionName);
    }

    void ShowButtons(HttpResponsePlayerInfo info)
    {
        // A negative or missing mode means no match to watch, so -1 hides both buttons; 0 is
        // already a match.
        bool canWatch = IsOtherPlayer && info.inGamePlayMode is >= 0 and not (int)GamePlayMode.JACKPOT;
        m_Watch.SetActive(canWatch);
        m_Join.SetActive(canWatch);
        m_FriendshipButton.SetActive(IsOtherPlayer && IsInFriendList(PlayerID));
        m_FollowStatus.Owner.SetActive(IsOtherPlayer);
        m_FlowerButton.Owner.SetActive(IsOtherPlayer);
        // After a reset to 0 the first redraw sets the buttons up and stores the ID; later redraws
        // for that player skip this block.
        if (IsOtherPlayer && m_Receiver != PlayerID)
        {
            // Told anew, the flower button would forget the clicks that it has not sent yet.
            m_Receiver = PlayerID;
            m_FollowStatus.OnFollowStateChanged = UpdateRelationCount;
            m_FollowStatus.SetFollowInfo(PlayerID, info.publicInfo.name, false);
            // Sent flowers change the rank lists as well as the counts; following, above, changes
            // only the counts.
            m_FlowerButton.OnFlowerSent = CountFlowers;
            m_FlowerButton.SetFlowerInfo(PlayerID, info.publicInfo.name, false);
        }
        m_Portrait.Interactable = !IsOtherPlayer;
        m_VisitorBtn.SetActive(!IsOtherPlayer);
        m_FlowerTrends.SetActive(!IsOtherPlayer);
        m_ChangeAccountNameButton.Show(!IsOtherPlayer);
        m_AccountButton.SetActive(!IsOtherPlayer && !LocalDataCenter.TestAccountShowStatusFlag(AccountShowStatus.DisableAccountAll));
    }

    void ShowRedPoints()
    {
        m_RedPointAccount.SetActive(AccountButton.IsUnbound);
        m_NewVisitorRedPoint.SetActive(HasNews(ModuleType.NEW_VISITORS));
        // The state holds one kind of news, so a new frame hides a new icon until the frame has
        // been seen.
        m_TipsState.State = HasNews(ModuleType.NEW_HEAD_BOX) ? HeadNews.NewFrame : HasNews(ModuleType.NEW_HEAD_ICON) ? HeadNews.NewIcon : HeadNews.NothingNew;
    }

    /// <summary>
    /// False in another player's space, and also while there is no ModuleStatusTip, since null is
    /// not equal to true.
    /// </summary>
    bool HasNews(ModuleType module) => IsMine && ModuleStatusTip.Inst?.GetRedPoint(module, 0) == true;

    /// <summary>
    /// The rank lists are asked for only once the new counts have arrived.
    /// </summary>
    void CountFlowers() => UpdateRelationCount(m_FlowerPanel.MarkDirty);
    /// <summary>
    /// The form without a parameter is needed where the method itself is handed over as a callback.
    /// </summary>
    void UpdateRelationCount() => UpdateRelationCount(null);

    /// <summary>
    /// In the own space this also marks the flower news as seen. In another's, the lambda keeps the
    /// info object that was shown when the request left, so a late answer is written to that
    /// player's numbers and not to those of the next one. Without ShownInfo nothing is sent, and
    /// then is not called.
    /// </summary>
    void UpdateRelationCount(VoidCallback? then)
    {
        if (!IsOtherPlayer)
        {
            ModuleStatusTip.Inst?.See(ModuleType.FLOWERS);
            RefreshRelationCount(this.WhileShown().Guard(then));
        }
        else if (ShownInfo is { } info)
            this.WhileShown().Send(new HttpRequestRelationCount { requestRoleID = PlayerID }, count =>
            {
                (info.fansNum, info.followNum, info.totalReceiveGiftCount) = (count.fansNum, count.followNum, count.totalReceiveGiftCount);
                (info.flowerTotalNum, info.flowerWeekNum) = (count.flowerTotalNum, count.flowerWeekNum);
                (info.flowerSenderNum, info.flowerSenderWeekNum) = (count.flowerSenderNum, count.flowerSenderWeekNum);
                MarkDirty();
                then?.Invoke();
            });
    }
}
