using System.Globalization;
using static Game.LocalPlayerDatabase;

namespace Game;

// Skins and pendants that end: the player is told of each once, before it happens.
public partial class GameLobbyUI
{
    /// <summary>The servers have answered what is worn in place of a skin that has run out.</summary>
    [NonSerialized] public bool m_ValidatingSkinExpire;

    static string SoonExpiredKey => LocalDataCenter.MyRoleID + "_SoonExpired";

    static void RecoverSoonExpiredList()
    {
        StoreData.SoonExpiredList.Clear();
        foreach (string id in Store.Get(SoonExpiredKey, "").Split('|'))
            if (int.TryParse(id, CultureInfo.InvariantCulture, out int known)) StoreData.SoonExpiredList.Add(known);
    }

    /// <summary>Looks every second, and waits while a page or popup is open.</summary>
    void ValidateLocalOwned()
    {
        if (UILobby.Current is not { } lobby || PlayerInfo == null) return;
        if (lobby.CurrentPopup() != null || lobby.CurrentPage() != null)
        {
            this.After(1, ValidateLocalOwned);
            return;
        }
        bool changed = ConfirmCtrl.WarnOfSkins(out bool expired) | WarnOfPendants();
        if (changed)
        {
            Store.Set(SoonExpiredKey, string.Concat(StoreData.SoonExpiredList.Select(static id => id + "|")));
            Store.Flush();
        }
        bool ended = PlayerInfo is { currentSkin.expiredTimeLeft: 0, skinsOwned.Length: > 0 };
        // The servers put on the skin from before. The default one is for those that answered and didn't.
        if (ended && m_ValidatingSkinExpire) ChangeSkin(SkinItems.FirstSkin);
        m_ValidatingSkinExpire = false;
        if (!ended && !expired) LookAgain();
        else
            RefreshPlayerInfo(() =>
            {
                m_ValidatingSkinExpire = ended;
                ModuleStatusTip.Inst?.RefreshStatus();
                LookAgain();
            }, LookAgain);

        void LookAgain() => this.After(1, ValidateLocalOwned);
    }

    static bool WarnOfPendants()
    {
        bool changed = false, told = false;
        foreach (var pendant in PlayerInfo?.pendants ?? [])
        {
            bool known = StoreData.SoonExpiredList.Contains(pendant.pendantID);
            if (!known && pendant.expiredTimeLeft == 0)
            {
                StoreData.SoonExpiredList.Add(pendant.pendantID);
                if (!told) ConfirmCtrl.Inst?.ShowConfirmUI(GameMessages.ConfirmType.PendantExpire, pendant.pendantID, null, null);
                told = changed = true;
            }
            else if (known && pendant.expiredTimeLeft > 0) changed = StoreData.SoonExpiredList.Remove(pendant.pendantID);
        }
        return changed;
    }

    // Skins to try, which a window of the settings lends to everybody

    void SetExperienceSkinsTime()
    {
        if (Settings is not { ExperienceSkinsTime: { } window } settings || PlayerInfo?.bestGrade < settings.ExSkinsUnlockGrade) return;
        int now = UtcTimeStamp.Now;
        this.Cancel(UpdateExperienceSkinsData);
        if (now >= window.endDate) return;
        if (now >= window.beginDate) UpdateExperienceSkinsData();
        else this.After(window.beginDate - now, UpdateExperienceSkinsData);
        this.After(window.endDate - now, UpdateExperienceSkinsData);
    }

    void UpdateExperienceSkinsData() => RefreshSettings(static () => RefreshResidenceAwardStatus(static () => RefreshAssetsInfo(static () =>
    {
        OnExpiredSkinInfoChanged.Raise();
        if (PlayerInfo is { currentSkin.expiredTimeLeft: 0 }) RefreshPlayerInfo();
    })));
}
