using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What greets the player at home: notices first, then what the red points know of.
public partial class GameLobbyUI
{
    /// <summary>Refreshes what the home shows and lets notices and greetings follow.</summary>
    public void TryPopupDialogs()
    {
        RefreshGameCacheData();
        TryPopupNotice();
    }

    public void RefreshGameCacheData()
    {
        RefreshWardrobeNewObtain();
        RefreshResidenceAwardStatus();
        SetExperienceSkinsTime();
    }

    public void TryPopupNotice()
    {
        if (mLobbyHome?.mLobbyUI.m_ButtonsPanel is { Active: true }) PopupNotices(StartModuleStatusRequest);
    }

    /// <summary>Shows the notices one after the other; <paramref name="next"/> follows whatever comes of it.</summary>
    void PopupNotices(VoidCallback next) => RefreshNotice(() =>
    {
        GameAsyncSequence notices = new();
        foreach (GraphicNoticeInfo notice in NoticeInfo?.graphicNotices ?? []) notices.Add(() => NoticeUI.TryPopup(m_GraphicNoticeUI, notice));
        notices.Add(() => NoticeUI.LegacyPopCapability(m_LegacyNoticeUI, NoticeInfo?.noticeTabs));
        notices.Run(next, next);
    }, next);

    void StartModuleStatusRequest()
    {
        ModuleStatusTip.Inst?.RequestModuleStatus(null);
        if (!PTokenPersonBuffIcon.TryAnnounce()) TryPlayButtonEffects();
    }

    /// <summary>The medals of the last match fly to the season pass.</summary>
    public void TryPlayButtonEffects()
    {
        mLobbyHome?.TryPlayButtonEffects();
        if (AddMedalCount <= 0) return;
        PTokenIconNew.OnMedalChange.Raise(AddMedalCount);
        AddMedalCount = 0;
    }
}
