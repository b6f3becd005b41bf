/*
 * Offers calls that read the player's state, move through the lobby and change the role.
 * AutomationAgent finds them by name among the public methods declared here and invokes them
 * without arguments, so they must stay public, free of parameters and not overloaded, and a new
 * public method can be called at once. Numbers that can't be had come back as c_Unknown.
 */
using GameMessages;

namespace Game;

/// <summary>What a test driver outside the game may ask of it, through the <see cref="AutomationAgent"/>. Tips show on a recording what it did.</summary>
public class AutomateTestManager : Component
{
    const float c_ReloadDelay = .5f;
    const int c_Unknown = -1;

    public int GetGoldsInfo() => Player(nameof(GetGoldsInfo))?.gold ?? c_Unknown;
    public int GetDiamondsInfo() => Player(nameof(GetDiamondsInfo))?.diamonds ?? c_Unknown;

    public int GetUniversalPiecesInfo()
    {
        Tip(nameof(GetUniversalPiecesInfo));
        return LocalPlayerDatabase.PiecesOf(StoreData.UniversalPieceId);
    }

    public long GetRoleId()
    {
        Tip(nameof(GetRoleId));
        if (LocalPlayerDatabase.LoginInfo != null) return LocalDataCenter.MyRoleID;
        Tip("LocalPlayerDatabase.LoginInfo is null");
        return c_Unknown;
    }

    public void Summary()
    {
        Tip(nameof(Summary));
        GameNetManager.Inst?.Send(new CmdDebug { cmd = nameof(Summary) });
    }

    public void GoHome() => Lobby(nameof(GoHome))?.GoHome(true);
    public void GoBack() => Lobby(nameof(GoBack))?.GoBack();
    /// <summary>
    /// Returns at once and loads the scene half a second later in real time; DoReLoad loads it
    /// without the wait.
    /// </summary>
    public void Reload() => this.After(c_ReloadDelay, DoReLoad, real: true);
    public void DoReLoad() => Scenes.Load(IntroUI.SceneName);

    /// <summary>Starts over as a tourist whom the servers don't know yet.</summary>
    public void NewRole()
    {
        Tip(nameof(NewRole));
        // Replaces the stored id before the login starts. RestoreRole puts the device's own id
        // back.
        Store.Set(TestingPhasePanel.StoredID, $"{Chance.Source.Next(int.MinValue, int.MaxValue)}");
        LocalPlayerDatabase.TouristLogin(() =>
        {
            // Runs in the callback, so the game starts over only after the login has called back.
            Tip(Localization.MsgBoxTouristLogin);
            UILobby.Current?.ShowWait(false);
            Reload();
        });
    }

    public void RestoreRole()
    {
        Tip(nameof(RestoreRole));
        Store.Set(TestingPhasePanel.StoredID, VirtualUniqueDeviceID.ID);
        Reload();
    }

    /// <summary>
    /// Takes the first mail without comparing ids, so it is the smallest only if the parcel is in
    /// ascending order; the maximum relies on the same order.
    /// </summary>
    public long GetMinSystemMailId() => MailID(SystemMails.FirstOrDefault(), "mails[0]");
    public long GetMaxSystemMailId() => MailID(SystemMails.LastOrDefault(), "mails.Last()");

    /// <summary>
    /// The ids found in the callback are dropped. A driver reads them with the two getters once the
    /// parcel has come.
    /// </summary>
    public void FreshMaxSystemMailId() => LocalPlayerDatabase.RefreshMailParcel(() =>
    {
        GetMaxSystemMailId();
        GetMinSystemMailId();
    });

    static MailInfo[] SystemMails => LocalPlayerDatabase.MailParcel?.systemParcel?.mails ?? [];

    static long MailID(MailInfo? mail, string which)
    {
        // An absent mail and a mail with id 0 end the same way, with a tip and c_Unknown.
        if (mail is { mailID: not 0 }) return mail.mailID;
        Tip($"LocalPlayerDatabase.MailParcel.systemParcel.{which}.mailID is 0");
        return c_Unknown;
    }

    static HttpResponsePlayerInfo? Player(string call)
    {
        Tip(call);
        if (LocalPlayerDatabase.PlayerInfo == null) Tip("PlayerInfo is null");
        return LocalPlayerDatabase.PlayerInfo;
    }

    static UILobby? Lobby(string call)
    {
        Tip(call);
        if (UILobby.Current == null) Tip("UILobby.Current is null");
        return UILobby.Current;
    }

    static void Tip(string text)
    {
        if (UILobby.Current is { } lobby) lobby.ShowTips(text);
        else Debugger.Log(text);
    }
}
