/*
 * Fills the screen of a match with long names, words and numbers and checks that its parts do not
 * overlap, for the modes with such a scene, each part a player can take and both hands. Huds makes
 * the cases, and HudLooks.AssertApart gets a callback that puts the texts up, so that they are
 * there when it measures.
 */
using Game;
using GameMessages;

namespace Tests;

public partial class OnlineSceneTests
{
    public enum Part { Player, Ghost, Spectator }

    /// <summary>
    /// The ghost's case is left out for modes without ghosts, so a mode gives six cases with them,
    /// three parts times two hands, and four without.
    /// </summary>
    public static IEnumerable<TheoryDataRow<string, Part, bool>> Huds =>
        from mode in GameMode.All
        where mode.Scene is not ("" or "SingleFree" or "Infinite" or "Trial")
        from part in Enum.GetValues<Part>()
        where part != Part.Ghost || mode.Has(Trait.Ghosts)
        from leftHanded in new[] { false, true }
        select new TheoryDataRow<string, Part, bool>(mode.Title, part, leftHanded);

    [Theory]
    [MemberData(nameof(Huds))]
    public void What_stands_beside_the_arena_never_meets(string title, Part part, bool leftHanded)
    {
        GameMode mode = GameMode.All.Find(mode => mode.Title == title)!;
        GameSettings.Inst.HandStatus = leftHanded;
        Open(mode.PlayMode, mode.HasTeams ? "team" : "", mode.Scene, watches: part == Part.Spectator, mode.SpecialType);
        if (part == Part.Ghost) Tell(new RpcNameSync { names = [Name(Own, team: 1, Survival.Ghost)] });
        InGameUI.Inst!.m_Black.Owner.SetActive(false);
        InGameSlogans slogans = InGameSlogans.Inst!;
        HudLooks.AssertApart(InGameUI.Inst.Owner, Device, () =>
        {
            // What an earlier run of the callback left is cleared, or the cheers would pile up.
            foreach (InGameFlowerPanel cheers in InGameUI.Inst.Owner.GetAllBelow<InGameFlowerPanel>()) cheers.Clear();
            Tell([.. Enumerable.Range(1, 5).Select(static id => new RpcWitnessWords { id = (uint)id, name = "大大大大大大大大", type = BulletData.BulletType })]);
            Tell(new RpcCustomWitnessWords { name = "大大大大大大大大", words = "大大大大大大大大大大大大大大大大大大大大" });
            Tell(new RpcMedalInfo
            {
                medalCurInfos = [.. new[] { MedalType.FinalLength, MedalType.TotalEat, MedalType.TotalKill, MedalType.DestroyLength }
                .Select(static type => new MedalCurInfo { medalType = (int)type, value = 99999, rank = 1, cup = 3 })]
            });
            // All heights together stay below the ten seconds after which a missing snake is told of.
            Step(50);
            // Tip and slogan come 50 steps after the rest, so that they are still fresh when the
            // callback ends 20 steps later.
            UILobby.Current!.ShowTips("大大大大大大大大大大大大大大大大大");
            PoolSpawner.Spawn(slogans.m_BottomSloganPrefabe, slogans.m_BottomEffectRect).SetInfo(new() { title = "大大大大大大大大大大", content = "大大大大大大大大大大大大大大大" });
            Step(20);
        }, UILobby.Current!.m_TipsBox!.Owner, slogans.m_BottomEffectRect);
    }
}
