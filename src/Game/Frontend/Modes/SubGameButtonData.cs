using GameMessages;

namespace Game;

/// <summary>A button of the page of play modes. The first five fields are authored, the others follow from the settings each time the page opens.</summary>
[Serializable]
public class SubGameButtonData
{
    public GameButtonType type;

    /// <summary>The sprite of the button.</summary>
    public string icon = "";

    /// <summary>Remembers that the player has seen the mode being unlocked; empty where that isn't shown.</summary>
    public string unlockKey = "";
    public SceneObject? m_FX;

    /// <summary>Its place on the page.</summary>
    public int m_Index;

    /// <summary>The best grade that the player needs.</summary>
    public int unlockGrade;
    public bool showTime;
    public string tipsText = "";
    [NonSerialized] public ActivityTime? activityTime = new();
    public string timeText = "";
    public bool showGuanFangSai, needShow;
}
