using Backend;
using Desktop;
using Engine;
using Game;
using GameMessages;
using static Benchmarks.SteppedGame;

namespace Benchmarks;

/// <summary>
/// A long evening must cost no more than a short one: matches of the modes that are always open, and between two of them some of the pages that the
/// lobby leads to, in the window. Half an hour may end with the memory of its tenth minute and a tenth, and no match take more than 500 MB.
/// The minutes are the game's own, so a quick machine is done sooner.
/// </summary>
static class EveningBenchmarks
{
    const double c_UsualMinutes = 30, c_MatchSeconds = 40, c_PageSeconds = 2, c_LongestWait = 40;
    const int c_PagesBetween = 12;

    /// <summary>So many matches are compared with as many: the size of one depends on its mode, and on the pages before it.</summary>
    const int c_Compared = 5;

    static readonly string[] s_Matches = [.. MatchStage.Matches.Where(static match => match != "tutorial" && MatchStage.EventOf(match) == null)];

    static bool IsHome => Scenes.Active.Name == UILobby.LobbyName && GameLobbyUI.Inst?.mLobbyHome != null;

    public static void Run(double minutes) =>
        SteppedGame.Run(static data => BackendServer.Start(data, scenario: new Scenario { Player = PlayerKind.Seasoned }), _ =>
        {
            OpenWindow().Device.ShowInWindow();
            RenderBudget.PerFrame = Window.DrawingTime;
            ScreenStage.LogIn("benchmark", static () =>
            {
                Templates.Make("Lasting");
                Scenes.Load(UILobby.LobbyName);
            });
            Until(static () => IsHome);
            Play(minutes == 0 ? c_UsualMinutes : minutes);
        });

    static void Play(double minutes)
    {
        OpenModuleType[] pages = [.. Enum.GetValues<OpenModuleType>().Where(ResourcePrefabsManager.IsBuilt)];
        double began = Clock.RealTime;
        List<long> sizes = [];
        for (int match = 0, page = 0; Clock.RealTime - began < minutes * 60; match++)
        {
            for (int i = 0; i < c_PagesBetween; i++) Visit(pages[page++ % pages.Length]);
            string mode = s_Matches[match % s_Matches.Length];
            MatchStage.Enter(mode);
            if (Until(static () => InGameScene.Inst != null && InGameUI.Inst?.IsBlack() == false, c_LongestWait))
            {
                Pass(c_MatchSeconds);
                sizes.Add(Report($"Minute {(Clock.RealTime - began) / 60:0.0}, {mode}"));
            }
            else Console.WriteLine($"{mode} didn't begin");
            GoHome();
        }
        double grown = Mean(sizes.Count - c_Compared) / Mean((sizes.Count - c_Compared) / 3);
        Console.WriteLine($"At the end {100 * grown - 100:+0;-0} % on the first third (at most +10); the largest match {sizes.Max() >> 20} MB (at most 500)");

        double Mean(int from) => sizes.Skip(from).Take(c_Compared).Average();
    }

    static void Visit(OpenModuleType type)
    {
        JumpModuleManager.Inst?.JumpModule(type);
        Pass(c_PageSeconds);
        Answer();
        // Some lead into a match.
        if (!IsHome) GoHome();
        else UILobby.Current?.GoHome(true);
        Pass(.5);
    }

    static void GoHome()
    {
        Answer();
        if (InGameScene.Inst is { } match) match.BackToLobby();
        if (Until(static () => IsHome, c_LongestWait)) return;
        Scenes.Load(UILobby.LobbyName);
        Until(static () => IsHome, c_LongestWait);
    }
}
