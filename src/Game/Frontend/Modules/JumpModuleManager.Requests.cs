/*
 * Brings a module's data up to date before JumpModule loads and shows it. RequestAndJump picks the
 * refresh by type and hands it two callbacks: one that opens the module, and the caller's onClose,
 * so that what waits for the closing can go on without a screen. TaskJumpClick is the way in from
 * tasks: it deals itself with targets that may already be open or that a button leads to, and
 * leaves the rest to RequestAndJump.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Modules that need fresh data before they open.
public partial class JumpModuleManager
{
    /// <summary>Refreshes what the module shows and then opens it.</summary>
    public void RequestAndJump(OpenModuleType type, VoidCallback? onClose = null, VoidCallback? onShow = null, int subModule = 0, string strParam = "",
        DropItem? item = null)
    {
        // Bundles the arguments, so that a refresh can call it without knowing them. Nothing opens
        // before that call.
        void Open() => JumpModule(type, onClose, onShow, subModule, strParam, item);

        switch (type)
        {
            case OpenModuleType.LoginAward: RefreshLoginAwardInfo(Open, onClose); break;
            case OpenModuleType.UnionMatch: RefreshUnionMatchInfos(Open, onClose); break;
            case OpenModuleType.Login7DayAward: Refresh7DayLoginInfo(Open, onClose); break;
            case OpenModuleType.PTokenPanel: RefreshPTokenInfos(Open, onClose); break;
            case OpenModuleType.MessSkill: RefreshRoyaleSkillInfos(Open, onClose); break;
            case OpenModuleType.CampAgainst: CampAgainstUI.RefreshBaseInfo(Open, onClose); break;
            case OpenModuleType.DivinationActivity: RefreshDivinationActivityInfo(Open, onClose); break;
            case OpenModuleType.WishingDraw: OnWishingDrawInfo(Open, onClose); break;
            case OpenModuleType.NoviceImprovesLogin: ReqNoviceImprovesBasicsData(Open, onClose); break;
            case OpenModuleType.PTokenPanelNew:
                RefreshPTokenInfosNew(() =>
                {
                    // The preview is the only use of the item here: OpenSeasonPass doesn't take
                    // it, so Wanted stays null while the pass opens.
                    if (item != null) PTokenIconNew.Preview(item);
                    OpenSeasonPass(onClose, onShow, subModule, strParam);
                }, onClose);
                break;
            case OpenModuleType.BRCardBagShop:
                BRCardBagShopUI.RefreshBRCardBagShop(() =>
                {
                    // The shop also needs the skill infos. They are fetched only when missing, as
                    // a second request after the shop's own.
                    if (BRSkillInfos != null) Open();
                    else RefreshRoyaleSkillInfos(Open, onClose);
                }, onClose);
                break;
            case OpenModuleType.MainTask:
                MainTaskButton.RefreshTime(() =>
                {
                    // Still null after the refresh means that there is no task to show. No screen
                    // will open and close, so onClose has to be called by hand.
                    if (MainTaskButton.m_MainTasksTime == null)
                    {
                        UILobby.Current?.ShowTips(Localization.TipsNoTask);
                        onClose?.Invoke();
                        return;
                    }
                    Open();
                    SetPrefValue(MainTaskButton.SeenKey, MainTaskButton.NewPlayerTaskNum);
                }, onClose);
                break;
            default: Open(); break;
        }
    }

    /// <summary>In the last week of a season the pass tells once a day that it ends.</summary>
    void OpenSeasonPass(VoidCallback? onClose, VoidCallback? onShow, int subModule, string strParam)
    {
        // Only a pass known to be unpaid clears these marks. While the infos are null the pattern
        // fails and the marks stay; the next line works alike.
        if (MyPTokenInfosNew is { isPay: false }) SeasonMark.AwardsUnlocked.Clear();
        if (MyPTokenInfosNew is { isRapidly: false }) SeasonMark.ExclusiveTasksOpened.Clear();
        string today = UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now);
        // True when less than seven days are left and today's date, itself the preference key,
        // isn't stored yet. With three days left, 259200 is below 604800 and the prompt is due;
        // with eight, 691200 is not. An end already past gives a negative number and counts too. A
        // missing end date becomes int.MaxValue, which is far off, so there is no prompt.
        bool expirePrompt = (Settings?.pTokenTime?.endDate ?? int.MaxValue) - (long)UtcTimeStamp.Now < 7 * UtcTimeStamp.DAYSECOND && !GetPrefValue(today);
        Debugger.Log($"PTokenPanelNew::expirePrompt={expirePrompt}");
        JumpModule(OpenModuleType.PTokenPanelNew, onClose, () =>
        {
            // Runs once the pass is on screen, so the prompt comes after it. The day is marked
            // only here: when the module can't be opened, the prompt isn't used up.
            if (expirePrompt)
            {
                SetPrefValue(today, true);
                ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.PTokenExpirePromptUINew, null, null, null);
            }
            onShow?.Invoke();
        }, subModule, strParam);
    }

    /// <summary>Leads from a task to where it can be done.</summary>
    public static void TaskJumpClick(OpenModuleType moduleType, int subModuleType)
    {
        UILobby? lobby = UILobby.Current;
        switch (moduleType)
        {
            case OpenModuleType.NoneType: break;
            case OpenModuleType.SingleBattle: GameLobbyUI.OnStartGameClicked(); break;
            case OpenModuleType.Teamplay: StartGameUIDemo.OnTeamClicked(null); break;
            case OpenModuleType.Union or OpenModuleType.CreateUnionSystem: UnionButton.Inst?.OnClick(); break;
            case OpenModuleType.Garderobe:
                if (AniversaryData.Inst.GetActivityTime(OpenModuleType.AniversaryLuckyDraw) != null
                    && lobby?.CurrentPopup()?.Owner.Get<DivinationTaskUI>() != null)
                    lobby.GoHome(true);
                // The tab is chosen before the wardrobe opens, in the same order as in
                // OpenWardrobe. The jump itself therefore carries no sub-module.
                GarderobeUI.JumpToPage((GarderobeTabIndex)subModuleType, 0);
                Inst?.JumpModule(OpenModuleType.Garderobe);
                break;
            // Homeland is already open, so go back until it or the plantation is on top, or
            // nothing is left. Then 2 leads from the homeland to the plantation, and 0 or 1 the
            // other way. When the wanted page is already there, the lookup of the other one gives
            // null and nothing happens.
            case OpenModuleType.Homeland when HomelandUI.m_IsOpening:
                while (lobby?.Top?.Owner is { } above && above.Get<HomelandUI>() == null && above.Get<PlantationMainUI>() == null) lobby.GoBack();
                if (subModuleType == 2) lobby?.CurrentPage()?.Owner.Get<HomelandUI>()?.OnChangePlantationClicked();
                if (subModuleType is 0 or 1) lobby?.CurrentPage()?.Owner.Get<PlantationMainUI>()?.OnGoToHomeLand();
                break;
            case OpenModuleType.Homeland:
                // The page would take the number for a player's. Who hasn't moved in yet is welcomed first.
                Inst?.JumpModule(moduleType, onShow: subModuleType == 2 && IsOpenHomeland ? static () => HomelandUI.Inst?.OnChangePlantationClicked() : null);
                break;
            case OpenModuleType.StartGameUI:
                // The modes are a part of the home, and the tasks may lie over an event's page.
                lobby?.GoHome(true);
                StartGameUI.Inst?.Show();
                break;
            // Enters the anniversary page beneath the popup again with the new sub-module, and
            // opens no second one. If another page lies there, only the popup closes.
            case OpenModuleType.AniversaryActivities:
                lobby?.CurrentPopup()?.GoBack();
                lobby?.CurrentPage()?.Owner.Get<AniversaryActivitiesUI>()?.OnEnterUI(subModuleType);
                break;
            case OpenModuleType.RelayChatUnion:
                lobby?.GoBack();
                RelayChatButton.Inst?.OnButtonClicked();
                RelayChatButton.Inst?.ChangeChannel(ChannelMode.Union);
                break;
            default: Inst?.RequestAndJump(moduleType, subModule: subModuleType); break;
        }
    }
}
