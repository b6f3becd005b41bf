/*
 * Holds the references to the widgets of a divination room: a scrolling list of levels, the tips,
 * the awards, buffs and cards, and the effects. The classes have no methods, so they keep no rules
 * of their own. What a level item or a tip shows is picked by a UIState typed with the enum
 * declared for it.
 */
using Game;

namespace RezeDoZe;

public class UI_RoomUI : Component
{
    public UIScrollRect m_LevelList;
    public UI_LevelItem m_LevelItem;
    public Text m_LevelProgressText;
    public UI_LevelTip m_Tip;
    public UI_NextReviveTip m_NextReviveTip;
    public UI_AwardItem[] m_AwardList;
    public UI_BuffItem m_Buff01, m_Buff02;
    public UI_CardItem[] m_Cards;
    public Button m_GiveUpButton;

    /// <summary>The prize in its flight.</summary>
    public Image m_PicLoader;

    /// <summary>Effects, which begin when they are shown.</summary>
    public SceneObject m_GetFXLoader, m_GetBuffLoader, m_BombLoader;
}

public enum DivinationEnumLevelItemState { Clear, Current, Star, Wait }

public class UI_LevelItem : Component
{
    public UIState<DivinationEnumLevelItemState> m_State;
    public Text m_Level;
    public SceneObject m_BestMark;
}

public class UI_LevelTip : Component
{
    public enum Page { NextStar, Hint, Revived, Star }

    public UIState<Page> m_State;
    public Text m_NextStarLevel;
    public VariableText m_SpriteTip;
}

public class UI_NextReviveTip : Component
{
    public enum Page { Free, Paid, UsedUp }

    public UIState<Page> m_ReviveType;
    public VariableText m_Cost;
}
