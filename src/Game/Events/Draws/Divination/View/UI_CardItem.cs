/*
 * Plays a card's transitions and keeps which side it shows. Play starts a clip and stores one
 * callback, which OnFrame calls once the animator has stopped. Turn builds on that: the given clip
 * runs, the side changes, and Settle starts.
 */
using Game;

namespace RezeDoZe;

public enum DivinationEnumCardSideState { Head, Tail }
public enum DivinationEnumCardHeadState { Item, Buff, Boss, DeathBoss }

/// <summary>One of the four cards. Its transitions are the clips Enter, Open and Open02; the last two end with the card on its edge.</summary>
public class UI_CardItem : Component
{
    public enum Back { Plain, Star, Hinted }

    public Button m_Button;
    public UIState<DivinationEnumCardSideState> m_Side;
    public UIState<Back> m_TailState;
    public UI_CardHead m_Head;
    public SceneObject m_SpecialFX, m_CardOpenFX, m_CardOpenBossFX;
    public Animator m_Transitions;

    VoidCallback? m_OnComplete;

    public bool IsFaceUp
    {
        get => m_Side.State == DivinationEnumCardSideState.Head;
        set => m_Side.State = value ? DivinationEnumCardSideState.Head : DivinationEnumCardSideState.Tail;
    }

    public void Play(string transition, VoidCallback? onComplete = null)
    {
        // There is room for one callback only; a new Play replaces one still waiting, which then
        // never runs.
        m_OnComplete = onComplete;
        m_Transitions.Play(transition);
    }

    public void Turn(string transition, VoidCallback onFaceUp) => Play(transition, () =>
    {
        // The side changes while the card is on its edge, where the swap does not show. onFaceUp
        // is called as Settle begins, not when it ends.
        IsFaceUp = true;
        Play("Settle");
        onFaceUp();
    });

    /// <summary>Lays the card face down, without its effects.</summary>
    public void Rest()
    {
        // Dropped along with the clip; otherwise OnFrame would find the animator stopped and run
        // it.
        m_OnComplete = null;
        m_Transitions.Stop();
        IsFaceUp = false;
        Owner.SetActive(true);
        foreach (SceneObject part in (SceneObject[])[m_SpecialFX, m_CardOpenFX, m_CardOpenBossFX, m_Head.m_SelectMark]) part.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (m_OnComplete is not { } complete || m_Transitions.Playing) return;
        // Cleared before the call, because the callback may itself call Play, as in Turn, and
        // clearing afterwards would erase the new one.
        m_OnComplete = null;
        complete();
    }
}

public class UI_CardHead : Component
{
    public UIState<DivinationEnumCardHeadState> m_AwardType;
    public SceneObject m_SelectMark;
    public Image m_AwardIcon;
    public Text m_Name, m_Count;

    public void Show(DivinationEnumCardHeadState state) => m_AwardType.State = state;
}
