using GameMessages;

namespace Game;

/// <summary>A button of the page of play modes. The first fields are the mode's, the others follow from the settings each time the page opens.</summary>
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

    /// <summary>The button's place on the page.</summary>
    public int m_Index;

    /// <summary>The best grade that the player needs.</summary>
    public int unlockGrade;
    public bool showTime;
    public string tipsText = "";
    public ActivityTime? activityTime = new();
    public string timeText = "";

    /// <summary>That of its type, unless it was made from a mode.</summary>
    GameMode? m_Mode;

    public SubGameButtonData() { }

    public SubGameButtonData(GameMode mode)
    {
        m_Mode = mode;
        type = mode.Button;
        icon = Templates.Find(mode.Art);
        plate = SpriteSource.Inst.FindSprite(mode.Plate);
        info = mode.Info;
        unlockKey = mode.UnlockKey;
        m_FX = type == GameButtonType.Free ? Templates.Find("ModeSparkle") : null;
        m_Index = mode.Place;
    }

    /// <summary>The button is marked as official.</summary>
    public bool showGuanFangSai;
    public bool needShow;

    public bool IsLocked => LocalPlayerDatabase.PlayerInfo?.bestGrade < unlockGrade;

    /// <summary>The player hasn't seen it unlocked.</summary>
    public bool IsNew => unlockKey != "" && !LocalPlayerDatabase.GetPrefValue(unlockKey);

    /// <summary>A mode whose grade doesn't exist isn't open to anybody. The first star of a tier goes without saying.</summary>
    public string LockText
    {
        get
        {
            if (LocalResources.GradeMappingTable is [.., { Id: var last }] && unlockGrade > last) return Localization.NotOpened;
            string tier = LocalResources.GetGradeInfo(unlockGrade, out GradeMappingInfo step).Name;
            return StringUtility.Format(Localization.BoxPositionGradeUnlock, step.Star > 1 ? LocalDataCenter.GetGradeString(unlockGrade) : tier);
        }
    }

    /// <summary>None for the door to further modes.</summary>
    public GameMode? Mode => m_Mode ??= type == GameButtonType.None ? null : GameMode.All.Find(mode => mode.Button == type);
    public string ModeName => Mode?.DoorName ?? Localization.ModeMore;
}
