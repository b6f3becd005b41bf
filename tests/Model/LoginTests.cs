/*
 * Runs the game's login code against a local server and checks who is logged in, what is
 * remembered and what is left after a failure. The class is itself the screen that requests report
 * to, so no real dialog is needed. Callbacks made by Hear write their names into m_Heard, whose
 * content and order show which answers arrived. Since requests run over HTTP, tests wait with
 * StepUntil before they look at the static state of LocalPlayerDatabase.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;
using PlatformID = GameMessages.PlatformID;

namespace Tests;

/// <summary>Logins against the servers in miniature, over real HTTP.</summary>
public class LoginTests : GameTest, IRequestScreen
{
    /// <summary>
    /// Message numbers, used as keys of the server's Faults to choose which request is to fail.
    /// </summary>
    const int c_Login = 30001, c_AutoLogin = 50002;

    readonly BackendServer m_Server;
    /// <summary>
    /// Field initializers run before the constructor's body, so this keeps the earlier screen
    /// before it is replaced; Dispose puts it back.
    /// </summary>
    readonly Func<IRequestScreen?> m_Screen = GameHttpManager.Screen;
    readonly List<string> m_Heard = [];
    readonly LogLines m_Log = new();

    public LoginTests()
    {
        RestartAdapter();
        SimulatedPhone.TurnOn();
        m_Server = BackendServer.Start(Files.Data);
        GameMessageRoute.Clear();
        GameHttpManager.Screen = () => this;
        new SceneObject("Http", Root).Add<GameHttpManager>().URL = m_Server.Address + "/route";
    }

    public override void Dispose()
    {
        m_Log.Dispose();
        m_Server.Dispose();
        GameHttpManager.Screen = m_Screen;
        NativeBridge.Phone = null;
        base.Dispose();
    }

    bool IRequestScreen.HasMessageBox => true;
    void IRequestScreen.ShowWait(bool immediately) { }
    void IRequestScreen.HideWait() { }
    void IRequestScreen.ShowTips(string? msg) { }
    void IRequestScreen.GoBack() { }
    /// <summary>
    /// Cancels at once, so that a failed request ends in its failure callback and doesn't wait for
    /// a player's choice.
    /// </summary>
    void IRequestScreen.ShowMessageBox(UIMessageBox.MessageBoxInfo info) => info.OnCancel?.Invoke();

    Delegates.VoidCallback Hear(string what) => () => m_Heard.Add(what);

    void LogInAs(string openID)
    {
        m_Heard.Clear();
        DoTouristLogin(openID, Hear("in"), Hear("out"));
        // The callback alone isn't enough: player data has to be there and no request may be
        // running, or a late answer could reach the next step of a test.
        StepUntil(() => m_Heard.Count > 0 && PlayerInfo != null && WebRequest.RunningCount == 0);
        Assert.Equal(["in"], m_Heard);
    }

    [Fact]
    public void A_tourist_is_logged_in_and_remembered_and_no_secret_is_written_out()
    {
        TouristLogin(Hear("in"), Hear("out"));
        StepUntil(() => m_Heard.Count > 0 && PlayerInfo != null && WebRequest.RunningCount == 0);
        Assert.Equal(["in"], m_Heard);
        Assert.True(IsLogined && Settings != null && IsSkinOwned(PlayerInfo!.currentSkin.skinID));

        // The same device logs in a second time, and the history still has to hold one entry and
        // not two.
        LogInAs(VirtualUniqueDeviceID.ID);
        Assert.Equal([(LoginInfo!.accountName, VirtualUniqueDeviceID.ID, PlatformID.Tourist)],
            GetHistoryAccounts().Select(static account => (account.accountName, account.loginKey, account.pfID)));

        // Both places that are written in the clear are searched, the log and the settings file,
        // for the device's id and the session's key.
        string written = string.Join('\n', m_Log.All) + File.ReadAllText(Files.Place("settings.json"));
        Assert.DoesNotContain(VirtualUniqueDeviceID.ID, written);
        Assert.DoesNotContain(LoginInfo.authKey, written);
    }

    [Fact]
    public void The_newest_login_wins_and_the_one_before_it_is_not_heard_of_again()
    {
        LogInAs("first");
        uint first = LoginInfo!.roleID;
        DoTouristLogin("second", Hear("second"), Hear("no second"));
        // Frames without time let the second login set out without waiting for its end. Whatever
        // it reports from now on would stand in m_Heard beside "third".
        Step(3, 0);
        m_Heard.Clear();
        DoTouristLogin("third", Hear("third"), Hear("no third"));
        StepUntil(() => m_Heard.Count > 0 && WebRequest.RunningCount == 0 && PlayerInfo!.publicInfo.name == LoginInfo!.accountName);
        Assert.Equal(["third"], m_Heard);
        Assert.NotEqual(first, LoginInfo!.roleID);
    }

    [Theory]
    [InlineData(c_Login)]
    [InlineData(c_AutoLogin)]
    public void A_login_that_fails_brings_back_whoever_was_there(int refused)
    {
        LogInAs("first");
        (HttpResponseLogin? login, HttpResponsePlayerInfo? player) = (LoginInfo, PlayerInfo);
        LocalResources.ErrorTable = [];
        // Either of the two requests may be the one that is refused, and the result has to be the
        // same.
        m_Server.Faults[refused] = new Fault(FaultKind.Refuse, Code: 7);
        m_Heard.Clear();
        OnLoginInfoChanged += Hear("login");
        OnPlayerInfoChanged += Hear("player");
        PlatformAutoLogin("somebody", "key", Hear("in"), Hear("out"));
        StepUntil(() => m_Heard.Contains("out"));
        // Login and player are announced before the failure is reported, so whoever handles "out"
        // already finds the earlier player. The very same objects return, not new ones with equal
        // content.
        Assert.Equal(["login", "player", "out"], m_Heard);
        Assert.Same(login, LoginInfo);
        Assert.Same(player, PlayerInfo);
        Assert.Equal(PlatformID.Tourist, LoginPlatformID);
    }

    [Fact]
    public void Another_player_finds_nothing_of_the_one_before()
    {
        LogInAs("first");
        Follows = new HttpResponseFollowList { followIDs = [5] };
        m7DayLoginAwardInfo = new();
        // Fields and a list are filled because both ways of clearing count: the fields go back to
        // null, the list is emptied.
        UnionMemberRoleIDList.Add(5);
        LogInAs("second");
        Assert.True(Follows == null && m7DayLoginAwardInfo == null && UnionMemberRoleIDList.Count == 0);
    }

    [Fact]
    public void An_answer_without_its_parts_leaves_a_player_that_can_be_asked()
    {
        LogInAs("first");
        using PlainServer bare = new(GameHttpManager.Inst!);
        HttpResponsePlayerInfo before = PlayerInfo!;
        int skins = before.skinsOwned.Length;
        RefreshAssetsInfo(Hear("assets"));
        StepUntil(() => m_Heard.Contains("assets"));
        // An answer about assets that lacks the skins leaves the known ones alone. An answer about
        // the whole player, further down, replaces the object, and its missing parts have to be
        // filled so that questions about it don't throw.
        Assert.Equal(skins, PlayerInfo!.skinsOwned.Length);
        RefreshPlayerInfo(Hear("player"));
        StepUntil(() => m_Heard.Contains("player"));
        Assert.NotSame(before, PlayerInfo);
        Assert.True(!IsSkinOwned(1) && !IsMyVip && ValidateLocalOwnedSkin().Count == 0 && PlayerInfo.currentSkin != null);
    }

    [Fact]
    public void Accounts_that_cannot_be_read_are_set_aside()
    {
        // One line is readable, one has no tabs and one has a key that can't be unlocked. Only the
        // first becomes an account.
        string stored = "old\tplain key\tOfficial\nbroken line\nlost\tlocked:" + Convert.ToBase64String(new byte[40]) + "\tOfficial\n";
        Store.Set("HistoryAccounts", stored);
        Assert.Equal([("old", "plain key")], HistoryAccounts.Select(static account => (account.accountName, account.loginKey)));
        // The whole text is set aside, locked, under a second name, so nothing is lost; the prefix
        // is cut off before unlocking.
        Assert.Equal(stored, Secrets.Unlock("HistoryAccounts", Store.Get("HistoryAccounts.damaged", "")["locked:".Length..]));
        LogInAs("first");
        // The next login goes to the front and writes the history anew, and the key that was
        // stored in the clear no longer appears in it.
        Assert.Equal([PlatformID.Tourist, PlatformID.Official], GetHistoryAccounts().Select(static account => account.pfID));
        Assert.DoesNotContain("plain key", Store.Get("HistoryAccounts", ""));
    }
}
