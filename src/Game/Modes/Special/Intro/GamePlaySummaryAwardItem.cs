/*
 * Shows a single award through a GamePlayAwardItem. SetPlayMode, enabling and OnMessInfoChanged
 * all lead to UpdateContent, which draws the awards already held or requests them when there are
 * none. After a claim Refresh requests them again.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>On an end screen: the next award of the match's mode, or the last when all are taken.</summary>
public class GamePlaySummaryAwardItem : Component
{
    public GamePlayMode m_Mode;
    public SpecialGameType m_SpecialType;

    /// <summary>Runs while the award can be taken.</summary>
    public Animator? m_GetAnimation;
    public GamePlayAwardItem m_AwardItem;

    public void SetPlayMode(GamePlayMode mode, SpecialGameType specialType)
    {
        (m_Mode, m_SpecialType) = (mode, specialType);
        this.DrawSoon(UpdateContent);
    }

    public void UpdateContent()
    {
        if (GetGamePlayAward(m_Mode, (int)m_SpecialType) is { } awards) SetInfo(awards);
        else Refresh();
    }

    public void SetInfo(HttpResponseGamePlayAward response)
    {
        // Null and an empty list both hide the item, so the index below is never taken from an
        // empty list.
        m_AwardItem.Owner.SetActive(response.items is { Length: > 0 });
        if (response.items is not { Length: > 0 } awards) return;
        // With statuses 2, 2, 1, 0 the first not received is at index 2. With four times 2 the
        // search gives -1, and the last, index 3, is shown.
        int next = Array.FindIndex(awards, static award => award.status != GamePlayAwardItem.Received), shown = next < 0 ? awards.Length - 1 : next;
        m_AwardItem.SetPlayMode(m_Mode, m_SpecialType);
        m_AwardItem.SetInfo(shown, awards[shown]);
        m_AwardItem.OnAwardReceived = Refresh;
        SetAnimation(awards[shown]);
    }

    public void SetAnimation(GamePlayAwardInfo award) => m_GetAnimation?.Play(award.status == GamePlayAwardItem.Reached ? "Get" : "Rest");

    protected override void OnEnabled()
    {
        // Stays hidden until SetInfo has an award to show.
        m_AwardItem.Owner.SetActive(false);
        this.WhileShown().Listen(ref OnMessInfoChanged, UpdateContent);
        this.DrawSoon(UpdateContent);
    }

    void Refresh() => RefreshGamePlayAward(m_Mode, (int)m_SpecialType);
}
