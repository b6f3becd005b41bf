using GameMessages;

namespace Game;

/// <summary>The lobby's way to the hub. It also brings out the icons of the anniversary's two draws.</summary>
public class AniversaryActivityIcon : EventDoor
{
    /// <summary>They stand beside it, so the lobby names them.</summary>
    public LuckyDrawActivityIcon? m_SpringFestivalWishBtn, m_SpringFestivalDrawBtn;

    public override void Show()
    {
        base.Show();
        AniversaryData.Inst.RefreshActivityInfo(() =>
        {
            if (!this.Alive()) return;
            Offer(m_SpringFestivalWishBtn, OpenModuleType.WishingDraw);
            Offer(m_SpringFestivalDrawBtn, OpenModuleType.AniversaryLuckyDraw);
        }, silent: true);
    }

    public override void Hide()
    {
        base.Hide();
        m_SpringFestivalWishBtn?.Hide();
        m_SpringFestivalDrawBtn?.Hide();
    }

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversaryActivities, subModule: (int)OpenModuleType.AniversaryLuckyDraw);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.Aniversary3ActivityTime, settings.aniversary3Grade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRawRedPoint(ModuleType.ANIVERSARY_ENTRY_PAGE, null);

    static void Offer(LuckyDrawActivityIcon? icon, OpenModuleType type)
    {
        if (icon == null || AniversaryData.Inst.GetAniversaryInfo(type) is not { } draw) return;
        icon.SetActivityInfo(draw);
        icon.TryShowButton(draw.time, 0, 0);
    }
}

/// <summary>The way to the page with all of the anniversary's events.</summary>
public class Aniversary3ActivityIcon : EventDoor
{
    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.Aniversaty3EntryPage);

    /// <summary>The icon stands on the hub, which keeps no timer once it is closed.</summary>
    protected override void OnDisabled() => EndFollowing();

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.Aniversary3ActivityTime, settings.aniversary3Grade);

    /// <summary>Two events go by rules of their own, whatever their states say.</summary>
    protected override bool HasNews(ModuleStatusTip states) =>
        states.GetRawRedPoint(ModuleType.ANIVERSARY_ENTRY_PAGE, [(int)OpenModuleType.NationalDayMicroPay, (int)OpenModuleType.BoxActivity])
        || AniversaryActivityUI.GetRedPoint(OpenModuleType.BoxActivity) || AniversaryActivityUI.GetRedPoint(OpenModuleType.NationalDayMicroPay);
}

/// <summary>The lobby's way to the history book in a week when it runs alone.</summary>
public class AniversaryHistoryIcon : EventDoor
{
    public void OnClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversaryHistory);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.AniversaryHistoryTime, settings.aniversaryHistoryGrade);
    protected override bool HasNews(ModuleStatusTip states) => false;
}

/// <summary>The lobby's way to the quiz in a week when it runs alone.</summary>
public class AntiepidemicQNAIcon : EventDoor
{
    /// <summary>After its end the quiz still opens, with a word about it.</summary>
    public void OnClick()
    {
        StillRuns();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversatyQNA);
    }

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.AntiepidemicQNATime, settings.antiepidemicQNAGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetValue(ModuleType.QNA_ACTIVITY, 0) > 0;
}

/// <summary>Gives an icon its second picture once the seasons have changed.</summary>
public class AutoChangeOnTimeAniversaryActivity : Component
{
    public enum Season { Old, New }

    public UIState<Season> m_Icon;

    protected override void OnEnabled() => m_Icon.State = LocalPlayerDatabase.CrossSeasonTime < UtcTimeStamp.Now ? Season.New : Season.Old;
}

/// <summary>The birthday cake, which makes its entrance as the mascot does.</summary>
public class AnniversaryCakeCtrl : MascotCtrl;

/// <summary>Announces the history book.</summary>
public class AniversaryGraphicNoticeUI : UIEventListener, IExample
{
    public Text m_Time;

    string? IExample.Event => nameof(OpenModuleType.AniversaryHistory);

    public override void OnEnterUI(int param) => m_Time.Value = (LocalPlayerDatabase.Settings?.AniversaryHistoryTime).Days();

    public void OnButtonClick()
    {
        UILobby.Current?.GoBack();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversaryHistory);
    }
}
