using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the own guild or, without one, to those that can be joined.</summary>
[OutlivesLogin]
public class UnionButton : Component
{
    /// <summary>Wishes of others don't call for the player in the first minutes.</summary>
    const float c_QuietSeconds = 200;

    public SceneObject m_PieceRedPoint, m_ApplyRedPoint;

    public static UnionButton? Inst { get => field.IfAlive(); private set; }

    public void OnClick()
    {
        if (LocalDataCenter.InUnion) JumpModuleManager.Inst?.JumpModule(OpenModuleType.Union, subModule: UnionUI.FromLobby);
        else FindGuild();
    }

    /// <summary>To those that can be joined; who may have none yet reads when that will be.</summary>
    public static void FindGuild()
    {
        if (PlayerInfo?.bestGrade >= Settings?.unionUnlockGrade) JumpModuleManager.Inst?.JumpModule(OpenModuleType.CreateUnionSystem);
        else UILobby.Current?.ShowTips(StringUtility.Format(Localization.UnisonOpen, LocalDataCenter.GetGradeString(Settings?.unionUnlockGrade ?? 0)));
    }

    protected override void OnCreated() => Inst = this;

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, Draw);
        this.WhileShown().Listen(ref OnUnionChanged, Draw);
        Draw();
    }

    void Draw()
    {
        m_PieceRedPoint.SetActive(Clock.RealTime > c_QuietSeconds && LocalDataCenter.CheckUnionPieceRedPoint());
        m_ApplyRedPoint.SetActive(ModuleStatusTip.Inst?.GetRedPoint(ModuleType.UNION_NEW_APPLY, 0) == true);
    }
}
