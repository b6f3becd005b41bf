using System.Reflection;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>
/// Nobody waits. On each screen a restless player finds what brings or costs something, does it again and leaves in the middle, in several
/// ways: what the servers grant must be shown all the same, nothing else is paid, and nothing goes on behind a closed screen.
/// New screens are found by themselves. A fault names the view, the buttons in their order, and the way it was left.
/// </summary>
public partial class RestlessTests : PlayingTest
{
    const double c_Frame = .05;

    enum Way
    {
        /// <summary>The player watches to the end.</summary>
        Stay,
        /// <summary>The same by a double click, and with a second press on the spot of each answer, which is to pay nothing.</summary>
        PressTwice,
        Escape, EscapeTwice, Arrow, Tab,
        /// <summary>Something else leads home, such as a room that is dissolved.</summary>
        Home,
        /// <summary>The same before the servers have answered.</summary>
        HomeUnanswered,
    }

    /// <summary>Seconds between the press and the way out.</summary>
    static readonly (Way Way, double Moment)[] s_Ways =
        [(Way.Escape, .1), (Way.EscapeTwice, .3), (Way.Arrow, .6), (Way.Tab, .6), (Way.Home, .6), (Way.HomeUnanswered, 0), (Way.EscapeTwice, 1.3), (Way.Escape, 2.4)];

    /// <summary>The same for who has only sent, chosen or recorded something.</summary>
    static readonly (Way Way, double Moment)[] s_WaysFromWords = [(Way.HomeUnanswered, 0), (Way.EscapeTwice, .1)];

    /// <summary>Many screens lead to the same dialogs and shows. Each deed is tried once in a process.</summary>
    static readonly HashSet<string> s_Tried = [];

    readonly HashSet<string> m_Faults = [];

    /// <summary>What the player and the servers' world are like at first.</summary>
    string m_Account = "", m_World = "";
    string m_View = "";
    uint m_ID;

    /// <summary>The views of each screen that is opened in the lobby.</summary>
    public static IEnumerable<TheoryDataRow<string>> Screens =>
        ScreenTests.Views.Select(static view => view.Data).Where(static view => !ScreenStage.IsMadeUp(view)).GroupBy(NameOf)
            .Where(static views => IsOpenedInLobby(views.Key)).Select(static views => new TheoryDataRow<string>(string.Join(' ', views)))
            .DefaultIfEmpty(new("") { Skip = "None of these screens is opened in the lobby." });

    [Theory]
    [MemberData(nameof(Screens))]
    public void Whoever_leaves_in_the_middle_misses_nothing(string views)
    {
        LogIn();
        m_ID = MyID;
        ChangeAccount(me => BringToPay(me, views));
        Remember();
        // A flower then costs something without a question.
        Store.Set("FlowerAutoConfirm", 1);
        Log.Written += KeepWarning;
        Device.Microphone = new RecordedVoice();
        foreach (string view in views.Split(' '))
        {
            m_View = view;
            Servers.TurnTo(ScreenStage.EventOf(view));
            Enter(anew: true);
            // Some shelves are only filled when they are first asked for.
            Remember();
            VisitAgain();
            foreach (Target[] deed in Explore()) Try(deed);
        }
        Assert.True(m_Faults.Count == 0, "\n" + string.Join('\n', m_Faults));
    }

    public override void Dispose()
    {
        Log.Written -= KeepWarning;
        base.Dispose();
    }

    /// <summary>Somebody to whom all is sold: rich, without free gifts and changes left, and with a missed day.</summary>
    static void BringToPay(Account me, string views)
    {
        me.Grant(Account.Diamonds, 50_000);
        me.gifts.Clear();
        me.renames = 1;
        me.CountToday(nameof(SeasonPass));
        me.signedDays[0] = 0;
        me.created -= 2 * UtcTimeStamp.DAYSECOND;
        if (views.StartsWith(nameof(SingleArenaEnterUI), StringComparison.Ordinal)) me.arenaRun = new();
    }

    static string NameOf(string view) => view.Split('.')[0];

    static OpenModuleType? HallModule(string name) => LocalResources.ResourcePrefabs.Find(row => row.IsActivityLobbyChild && row.Name == name)?.ModuleType;

    static bool IsOpenedInLobby(string name) => Templates.Find(name) is { } template && template.Get<IHudExample>() == null
        && (template.Get<UILobbyElement>() != null || IsHome(name) || HallModule(name) != null);

    static bool IsHome(string view) => Templates.Find(NameOf(view))?.Get<LobbyHomeManager>() != null;

    /// <summary>What is pressed: the screen on top, or the home.</summary>
    SceneObject? Shown => UILobby.Current is not { } lobby ? null : lobby.Top?.Owner ?? (IsHome(m_View) ? lobby.m_Home : null);

    static bool IsInLobby => Scenes.Active.Name == UILobby.LobbyName && GameLobbyUI.Inst?.mLobbyHome != null && InGameScene.Inst == null;

    void Remember() => (m_Account, m_World) = OnServers(static world => (Json.Write(world.Me), Json.Write(world.State)));

    /// <summary>The player's part of the save.</summary>
    string Save => Servers.World.Change(() => Json.Write(Servers.World.Players.Single(player => player.roleID == m_ID)));

    /// <summary>Opens the view as it was at first, on the servers as well.</summary>
    /// <param name="anew">In a lobby that has seen nothing yet.</param>
    void Enter(bool anew = false)
    {
        Until("what was paid for is delivered", static () => !PaymentUtility.Querying, frame: c_Frame);
        for (int i = 0; i == 0 || i < 10 && UILobby.Current?.Top != null; i++)
        {
            // What a closing leads to has its moment.
            Pass(1.5 * i);
            bool isAway = UILobby.Current?.Top != null;
            // What the servers refused is told until it was read.
            if (Message != null) PressEscape();
            UILobby.Current?.GoHome(false);
            Pass(isAway ? .5 : .2);
        }
        // Some screens lead to another account.
        if (MyID != m_ID) LogIn();
        OnServers(world =>
        {
            Copy(Json.Read<Account>(m_Account)!, world.Me);
            Copy(Json.Read<WorldState>(m_World)!, world.State);
        });
        SimulatedPhone.TurnOn(AndroidSDKAdapter.OfficialChannel);
        // The client forgets and learns what it does at a login.
        bool isReady = false;
        LocalPlayerDatabase.OnHttpLogin(LocalPlayerDatabase.LoginInfo!, "");
        LocalPlayerDatabase.RefreshSettings(() => isReady = true);
        Until("the player is known", () => isReady && !ScreenStage.IsWaitingForServers, frame: c_Frame);
        if (anew || !IsInLobby)
        {
            Scenes.Replace(UILobby.LobbyName);
            Until("the home is there", static () => GameLobbyUI.Inst?.mLobbyHome != null && StartGameUI.Inst != null, frame: c_Frame);
        }
        Open();
    }

    /// <summary>All but the login's key, which stays valid, and the messages that are on their way to the client.</summary>
    static void Copy<T>(T from, T to)
    {
        foreach (FieldInfo field in typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly && field.Name is not (nameof(Account.key) or nameof(Account.formerKey) or nameof(Account.waitingChat))) field.SetValue(to, field.GetValue(from));
    }

    void Open()
    {
        UILobby lobby = UILobby.Current!;
        lobby.GoHome(false);
        if (IsHome(m_View))
        {
            Pass(.5);
            return;
        }
        string[] parts = m_View.Split('.');
        OpenModuleType? module = HallModule(parts[0]);
        SceneObject screen = lobby.Open(Templates.Find(module == null ? parts[0] : nameof(ActivityLobby))!.Get<UILobbyElement>())!.Owner;
        if (module is { } tab && screen.Get<ActivityLobby>() is { } hall)
        {
            hall.GoToPage(tab, 0, "");
            screen = hall.SelectedTab!.m_Page!;
        }
        screen.Get<IExample>()?.ShowExample();
        Pass(.5);
        if (parts is [_, var state])
        {
            screen.Get<IExample>()!.States.First(each => each.Name == state).Show();
            Pass(.5);
        }
        for (int i = 0; i < 100 && lobby.m_WaitInst is { Owner.Active: true }; i++) Pass(c_Frame);
        FillIn();
    }

    static void Pass(double seconds) => ScreenTrial.Pass(seconds);

    /// <summary>Compares who leaves in the middle with who watches to the end.</summary>
    void Try(Target[] deed)
    {
        if (Run(deed, Way.Stay) is not { } patient || !patient.IsPrizeOrPrice && !patient.HasTold
            || !s_Tried.Add($"{deed[^1].Screen} {deed[^1].Name}: {string.Join(' ', patient.Screens)}, {string.Join(' ', patient.Gained.Keys.Select(TypeOf).Distinct().Order())}")) return;
        Course? hasty = patient.IsPrizeOrPrice && !patient.CountsEach ? Run(deed, Way.PressTwice) : null;
        if (hasty != null && Doubled(hasty, patient) is { Count: > 0 } paid) m_Faults.Add($"{m_View}: {Write(deed)}, by a double click: {Write(paid)} paid, which is twice the price");
        HashSet<string> undone = [.. patient.Changes.Intersect(hasty?.Changes ?? [])];
        bool wasLeft = false;
        foreach ((Way way, double moment) in patient.IsPrizeOrPrice ? s_Ways : s_WaysFromWords)
        {
            if (way == Way.Tab && !patient.HasTab || way == Way.Arrow && !patient.HasArrow || Run(deed, way, moment) is not { } course) continue;
            // Whoever is gone before the servers are asked gives it up.
            if (patient.IsPrizeOrPrice ? !course.IsPrizeOrPrice : !course.HasTold) continue;
            wasLeft = true;
            undone.ExceptWith(course.Changes);
            // Each draw brings something else. A fault comes again.
            if (Compare(course, patient).Any() && Run(deed, way, moment) is { } second)
                foreach (string fault in Compare(second, patient)) m_Faults.Add($"{m_View}: {Write(deed)}, {way} after {moment} s: {fault}");
        }
        if (!wasLeft) return;
        if (undone.Count > 0) undone.ExceptWith(ChangesByThemselves());
        if (undone.Count > 0) m_Faults.Add($"{m_View}: {Write(deed)}, left early: {string.Join(", ", undone)} not changed on the servers, as it is when the player stays");
    }

    static IEnumerable<string> Compare(Course course, Course patient)
    {
        HashSet<DropItemType> untold = [.. patient.Untold.Select(TypeOf)];
        Dictionary<int, int> lost = course.Gained.Where(item => course.Untold.Contains(item.Key) && !untold.Contains(TypeOf(item.Key))).ToDictionary();
        if (lost.Count > 0) yield return $"{Write(lost)} never shown";
        int most = patient.Gained.Keys.Select(patient.Witness.TimesTold).Append(1).Max();
        Dictionary<int, int> repeated = course.Gained.Where(item => course.Witness.TimesTold(item.Key) > most).ToDictionary();
        if (repeated.Count > 0) yield return $"{Write(repeated)} shown again, on {string.Join(", ", course.Screens)}";
        Dictionary<int, int> doubled = Doubled(course, patient);
        if (doubled.Count > 0) yield return $"{Write(doubled)} paid, which is twice the price";
        foreach (string left in course.Left.Except(patient.Left)) yield return left;
    }

    static Dictionary<int, int> Doubled(Course course, Course patient) =>
        course.Spent.Where(item => item.Value == 2 * patient.Spent.GetValueOrDefault(item.Key)).ToDictionary();

    /// <summary>The fields of the save that time changes.</summary>
    IEnumerable<string> ChangesByThemselves()
    {
        Enter();
        Holdings before = new(Save);
        UILobby.Current!.GoHome(false);
        ScreenTrial.Pass(90, .25);
        return new Holdings(Save).ChangesSince(before);
    }

    static string Write(IEnumerable<Target> presses) => string.Join(" > ", presses.Select(static press => press.Name));

    static string Write(Dictionary<int, int> items) => string.Join(", ", items.Select(static item => $"{LocalResources.DropItemTable.Get(item.Key).Name} x{item.Value}"));

    static DropItemType TypeOf(int item) => LocalResources.DropItemTable.Get(item).Type;
}
