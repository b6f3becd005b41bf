/*
 * Draws one mode's tile from the data that GameModeColumn passes to Show, which stores data and
 * click callback before it fills the texts and starts the entrance. OnClick, the news letter and
 * the unlock animation read the stored data later. Lock and time line take turns, so that one is
 * blank while the other is filled. The button cannot be pressed from the start of Enter until
 * TryPlayUnlockAnim frees it, at once or when the lock has vanished.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A play mode on its page: what it is called, when it is open, and whether the player has unlocked it.</summary>
public class GameModeButton : Component
{
    /// <summary>Keeps it from being pressed while it comes in.</summary>
    public CanvasGroup m_Group;
    public Image m_Plate;

    /// <summary>Holds the mode's picture.</summary>
    public SceneObject m_Icon;
    public Text m_Name, m_TimeText, m_LockText, m_TipsText;
    public SceneObject m_Timer, m_Lock, m_Tips, m_GuanFangSai, m_FXPlace;

    /// <summary>Tells of something new in the mode.</summary>
    public SceneObject? m_Letter;
    public Text? m_LetterText;

    /// <summary>Shows new players where to begin.</summary>
    public SceneObject? m_Finger;

    SceneObject? m_Effect, m_Picture;
    SubGameButtonData? m_Data;
    ObjectCallback<SubGameButtonData>? m_Clicked;

    public bool HasEffect => m_Effect.Alive();

    public void OnClick()
    {
        if (m_Data != null) m_Clicked?.Invoke(m_Data);
    }

    public void Show(SubGameButtonData data, float delay, bool atOnce, ObjectCallback<SubGameButtonData> clicked)
    {
        // The picture is copied anew only for another data object; showing the same one again
        // keeps it.
        if (data != m_Data)
        {
            m_Picture?.Destroy();
            m_Picture = data.icon?.Copy(m_Icon);
        }
        (m_Data, m_Clicked) = (data, clicked);
        m_Plate.Sprite = data.plate;
        m_Name.Value = data.ModeName;
        m_GuanFangSai.SetActive(data.showGuanFangSai);
        // A new mode that is no longer locked still gets its lock here, so that TryPlayUnlockAnim
        // has something to take away.
        bool hasLock = data.IsLocked || data.IsNew;
        ShowText(m_Lock, m_LockText, hasLock ? data.LockText : "");
        ShowLine(data, !hasLock);
        ShowText(m_Tips, m_TipsText, data.IsLocked ? "" : data.tipsText);
        ShowNews();
        m_Finger?.SetActive(data.type == GameButtonType.Free && StartGameNewPlayerGuide.Inst?.NeedShow() == true);
        Enter(delay, atOnce);
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, ShowNews);

    void ShowNews()
    {
        // A refresh can come before Show has set m_Data; the pattern fails on null and the letter
        // is hidden.
        if (m_Letter != null && m_LetterText != null)
            ShowText(m_Letter, m_LetterText, m_Data is { type: GameButtonType.BattleRoyale, IsLocked: false } ? RoyaleNews() : "");
    }

    /// <summary>The lock has its place.</summary>
    void ShowLine(SubGameButtonData data, bool shown) => ShowText(m_Timer, m_TimeText, !shown ? "" : data.showTime ? data.timeText : data.info);

    /// <summary>False where the mode has none.</summary>
    public bool ShowEffect(SubGameButtonData data)
    {
        m_Effect = data.m_FX?.Copy(m_FXPlace);
        return m_Effect != null;
    }

    static void ShowText(SceneObject holder, Text text, string value)
    {
        holder.SetActive(value != "");
        text.Value = value;
    }

    static string RoyaleNews()
    {
        if (ModuleStatusTip.Inst?.GetRedPoint(ModuleType.NEW_GHOST_SKIN, 0) == true) return Localization.HaveNewGhostSKin;
        if (RoyaleSeasonAward) return Localization.HaveBRSeasonAward;
        return RoyaleTaskAward ? Localization.HaveTaskAward : "";
    }

    void Enter(float delay, bool atOnce)
    {
        // Show may come again during an entrance, so running tweens are stopped before the start
        // values are set.
        Tweens.Kill(Owner);
        Tweens.Kill(m_Group);
        Tweens.Kill(m_Lock);
        (m_Group.Interactable, m_Lock.Scale) = (false, Vector3.One);
        if (atOnce)
        {
            (Owner.Scale, m_Group.Alpha) = (Vector3.One, 1);
            TryPlayUnlockAnim();
            return;
        }
        (Owner.Scale, m_Group.Alpha) = (new(.8f), 0);
        m_Group.FadeTo(1, .15f).Delay(delay);
        // With a delay of .1 the fade ends at .25 s and the growth at .35 s; a lock that goes then
        // takes .5 + .2 s more, so the button is free at 1.05 s.
        Owner.ScaleTo(1, .25f).Delay(delay).Ease(Ease.OutBack).OnComplete(TryPlayUnlockAnim);
    }

    /// <summary>A mode that the player has just unlocked loses its lock once, before their eyes.</summary>
    void TryPlayUnlockAnim()
    {
        if (m_Data is not { IsLocked: false, IsNew: true } data)
        {
            m_Group.Interactable = true;
            return;
        }
        Tween.Sequence(m_Lock).Append(m_Lock.PunchScale(.3f, .5f)).Append(m_Lock.ScaleTo(0, .2f).Ease(Ease.InBack)).OnComplete(() =>
        {
            m_Lock.SetActive(false);
            m_Lock.Scale = Vector3.One;
            ShowLine(data, true);
            // Written at the end, so an animation stopped before this callback leaves the key as
            // it was.
            SetPrefValue(data.unlockKey, true);
            m_Group.Interactable = true;
        });
    }
}
