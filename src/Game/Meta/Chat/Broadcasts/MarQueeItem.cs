using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One announcement in the marquee. It may lead somewhere, or offer to follow the player that it is about.</summary>
public class MarQueeItem : Component
{
    public enum Subject { Lucky, Notice, Competition }

    /// <summary>What a press does. Above the last of them the number is a player.</summary>
    const int c_OpenPage = 1, c_OpenCompetition = 92, c_Functions = 10_000;
    const float c_IconWidth = 56, c_ButtonWidth = 96;

    public Text m_Text;

    public UIState<Subject> m_UIStateItem;
    public FollowStateItem m_FollowButton;
    public SceneObject m_Link;

    MarqueeInfo m_MarqueeInfo = new();

    /// <summary>Answers how wide it has become.</summary>
    public float Initialize(MarqueeInfo marquee)
    {
        m_MarqueeInfo = marquee;
        bool canFollow = marquee.function > c_Functions;
        m_Text.Value = marquee.content;
        m_UIStateItem.State = canFollow ? Subject.Lucky : marquee.function == c_OpenCompetition ? Subject.Competition : Subject.Notice;
        m_Link.SetActive(marquee.function is > 0 and < c_Functions);
        m_FollowButton.Owner.SetActive(canFollow);
        if (canFollow) m_FollowButton.SetFollowInfo((uint)marquee.function, "", npc: false);
        Owner.Size = Owner.Size with { X = c_IconWidth + m_Text.PreferredWidth + (canFollow ? c_ButtonWidth : 0) };
        return Owner.Size.X;
    }

    public void OnButtonClick()
    {
        if (m_MarqueeInfo.function == c_OpenPage) PlatformUtility.OpenURL(m_MarqueeInfo.url ?? "");
        else if (m_MarqueeInfo.function != c_OpenCompetition) Debugger.Log($"跳轉至{m_MarqueeInfo.function}模塊");
        else if (PlayerInfo?.bestGrade >= Settings?.officialCompetitionGrade) JumpModuleManager.Inst?.JumpModule(OpenModuleType.OfficialCompetition);
    }
}
