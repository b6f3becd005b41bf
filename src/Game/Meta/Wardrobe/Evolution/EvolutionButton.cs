using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The way to evolution. It knows which skins can take a step, and whether the player was told so today.</summary>
public class EvolutionButton : Component
{
    public sealed record SkinLevelInfo(int skinId, int level, int quality, int ownPiece);

    public static EvolutionButton? Instance { get => field.IfAlive(); private set; }

    public static bool IsOpen => PlayerInfo?.bestGrade >= Settings?.openEvolutionGrade;

    /// <summary>Skins on trial don't evolve.</summary>
    static IEnumerable<SkinLevelInfo> Skins => (PlayerInfo?.skinsOwned ?? [])
        .Where(static skin => skin.expiredTimeStamp < 0 && EvolutionData.SupportEvolution(skin.skinID))
        .Select(static skin => new SkinLevelInfo(skin.skinID, skin.level, LocalResources.SkinTable.Get(skin.skinID).Quality, PiecesOf(skin.skinID)));

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.Evolution);

    public bool NeedShowRedPoint() => IsOpen && (ExistActivatablePoint(false) || ExistHighestLevelSkinUpdate());

    public bool ExistActivatablePoint(bool switchToActivatableSkin)
    {
        SkinLevelInfo? ready = Skins.FirstOrDefault(static skin =>
            EvolutionData.GetSkinEvolutionInfos(skin.skinId)!.Exists(point => CheckEvolutionPoint(point, skin.level)));
        if (ready != null && switchToActivatableSkin) EvolutionUI.SetShowSkinID(ready.skinId);
        return ready != null;
    }

    /// <summary>Whether the best skin can rise, and that is news.</summary>
    public bool ExistHighestLevelSkinUpdate() => GetTargetSkin() is { } target && CheckRedPoint(target.skinId, target.level)
        && Array.Exists(Marks(target), static mark => Store.Get(mark.Key, 0) != mark.Value);

    public void OnShowEvolutionUI()
    {
        if (!ExistHighestLevelSkinUpdate()) return;
        foreach (var (key, value) in Marks(GetTargetSkin()!)) Store.Set(key, value);
    }

    /// <summary>The best skin that is not at its top: by quality, then level, then pieces.</summary>
    public SkinLevelInfo? GetTargetSkin() => Skins.Where(static skin => skin.level < EvolutionData.GetSkinMaxLevel(skin.skinId))
        .MaxBy(static skin => (skin.quality, skin.level, skin.ownPiece));

    public static bool CheckRedPoint(int skinId, int level) => PlayerInfo?.gold >= EvolutionData.StepInReach(skinId, level)?.CostCoins;

    public static bool CheckEvolutionPoint(SkinEvolutionInfo evolutionInfo, int level) =>
        level >= evolutionInfo.MaxLevel && !CheckEvolutionPointActiveStatus(evolutionInfo.Id);

    protected override void OnCreated() => Instance = this;

    /// <summary>What is kept of a step that the player has seen.</summary>
    static (string Key, int Value)[] Marks(SkinLevelInfo skin) =>
    [
        ($"{LocalDataCenter.MyRoleID}EvolutionRedPointDate", UtcTimeStamp.GetNowDateNumber),
        ($"{LocalDataCenter.MyRoleID}EvolutionRedPointSkinID", skin.skinId),
        ($"{LocalDataCenter.MyRoleID}EvolutionRedPointSkinLevel", skin.level),
    ];
}
