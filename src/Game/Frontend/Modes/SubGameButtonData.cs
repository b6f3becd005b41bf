using GameMessages;

namespace Game;

/// <summary>A button of the page of play modes. The first fields are authored, the others follow from the settings each time the page opens.</summary>
[Serializable]
public class SubGameButtonData
{
    public GameButtonType type;

    /// <summary>The template of its picture, and the plate that it lies on.</summary>
    public SceneObject? icon;
    public Sprite? plate;

    /// <summary>Stands in place of the hours of a mode that shows none.</summary>
    public string info = "";

    /// <summary>Remembers that the player has seen the mode being unlocked; empty where that isn't shown.</summary>
    public string unlockKey = "";
    public SceneObject? m_FX;

    /// <summary>Its place on the page.</summary>
    public int m_Index;

    /// <summary>The best grade that the player needs.</summary>
    public int unlockGrade;
    public bool showTime;
    public string tipsText = "";
    public ActivityTime? activityTime = new();
    public string timeText = "";

    /// <summary>It is marked as official.</summary>
    public bool showGuanFangSai;
    public bool needShow;

    public bool IsLocked => LocalPlayerDatabase.PlayerInfo?.bestGrade < unlockGrade;

    /// <summary>The player hasn't seen it unlocked.</summary>
    public bool IsNew => unlockKey != "" && !LocalPlayerDatabase.GetPrefValue(unlockKey);

    /// <summary>A mode whose grade doesn't exist isn't open to anybody.</summary>
    public string LockText => LocalResources.GradeMappingTable is [.., { Id: var last }] && unlockGrade > last ? Localization.NotOpened
        : StringUtility.Format(Localization.BoxPositionGradeUnlock, LocalResources.GetGradeInfo(unlockGrade).Name);

    public string ModeName => type switch
    {
        GameButtonType.LargeHeadMode => Localization.ModeLargeHead,
        GameButtonType.Free2 => Localization.ModeFree2,
        GameButtonType.JoyBattleRoyale => Localization.ModeJoy,
        GameButtonType.UnlimitFireMode => Localization.ModeUnlimitedFire,
        GameButtonType.MoreMode => Localization.ModeMore,
        _ => LocalResources.GetPlayModeName(Mode),
    };

    GamePlayMode Mode => type switch
    {
        GameButtonType.Team => GamePlayMode.TEAM,
        GameButtonType.BattleRoyale => GamePlayMode.BATTLEROYALE,
        GameButtonType.OfficialCompetition => GamePlayMode.OFFICIAL_COMPITITION,
        GameButtonType.BioMode => GamePlayMode.BIOHAZARD,
        GameButtonType.MessMode => GamePlayMode.MESS,
        GameButtonType.CustomMode => GamePlayMode.CUSTOMROOM,
        GameButtonType.InfiniteMode => GamePlayMode.INFINITE,
        GameButtonType.GemBattleMode => GamePlayMode.GEM_BATTLE,
        GameButtonType.UnionMatchMode => GamePlayMode.UNIONMATCH,
        _ => GamePlayMode.SINGLE,
    };
}
