using GameMessages;

namespace Game;

/// <summary>A match that never was, for the end screen of a mode shown alone.</summary>
public abstract class ModeOverExample : Component, IExample
{
    bool m_Shown;

    protected abstract GamePlayMode Mode { get; }
    public abstract IEnumerable<ExampleState> States { get; }

    /// <summary>The player, and two others whom no server knows.</summary>
    protected static NameInfo[] Players => GameRuntimeMP.GameOver!.allNameInfos;

    public void ShowExample()
    {
        if (m_Shown) return;
        m_Shown = true;
        PlayerPublicInfo own = LocalPlayerDatabase.PlayerInfo!.publicInfo;
        IEnumerable<NameInfo> others = Enumerable.Range(1, 2).Select(static i =>
            Name((uint)i, new() { name = LocalResources.RandomNameTable[i].Name, icon = $"{LocalResources.HeadIconTable[i].Id}", sex = i % 2 }));
        PlayedMatch.Begin(Mode).GameOver = new RpcGameOver { allNameInfos = [Name(LocalDataCenter.MyRoleID, own), .. others] };
        Tell(won: true);
        LocalPlayerDatabase.RefreshDailyMedalInfoNew();
    }

    /// <summary>Leaves the mode's own record where its screen looks for it.</summary>
    protected abstract void Tell(bool won);

    static NameInfo Name(uint roleID, PlayerPublicInfo player) => new() { id = roleID, name = player.name, publicInfo = player };
}
