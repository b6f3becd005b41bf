using GameMessages;

namespace Game;

/// <summary>One slot for a skill. A skill fires at the press, by pointer or by Q; one with a reach shows that first, and fires at the release.</summary>
public class InGameActiveSkillItem : Component, IPointerDown, IPointerUp
{
    const float c_NoReach = .001f, c_PressedAlpha = .5f;

    public Image m_Icon;

    /// <summary>The ring of a place, whether it is empty or not.</summary>
    public SceneObject m_Socket;

    /// <summary>Glows while the slot is strengthened.</summary>
    public SceneObject? m_StrengEffect;
    public AudioItem? m_StrengEffectAudio;
    public InGameBRSkillGuide? m_Guide;

    InGameActiveSkillSlots? m_Slots;
    Color m_NormalColor;
    bool m_Pressing, m_StrengStateInit;

    /// <summary>Only the first slot may fire, and once only until the server has answered.</summary>
    public bool EnableButton { get; set; }
    public SkillInfo? SkillInfo { get; private set; }

    protected virtual bool IsCoolingDown => m_Slots?.m_CdButton is { Counting: true };

    public static bool OwnSnakeLives => PlayerController.Inst is { SlitherBody.Dead: false };

    public void SetInfo(InGameActiveSkillSlots? slots, int skillID)
    {
        (m_Slots, SkillInfo) = (slots, LocalResources.SkillTable.Find(skillID) ?? new SkillInfo { Id = skillID });
        BRSkillSkinInfo? skin = GameRuntimeMP.GetBRSkillInfo(skillID) is { } card ? LocalResources.BRSkillSkinTable.Find(card.skin) : null;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(skin == null ? SkillInfo.Icon : skin.UpperType == skillID ? skin.UpperIcon : skin.IconName);
        m_Icon.Owner.SetActive(true);
    }

    public void Clear()
    {
        (m_Icon.Sprite, SkillInfo) = (null, null);
        m_Icon.Owner.SetActive(false);
    }

    public virtual void OnPointerDown(PointerEvent? pointer)
    {
        if (m_Pressing || !EnableButton || IsCoolingDown || m_Slots is not { Owner.Active: true } || SkillInfo is not { } skill || !OwnSnakeLives) return;
        if (Survival.IsOwnGhost)
        {
            UILobby.Current?.ShowTips("幽灵不能用技能，等队友来救");
            return;
        }
        m_Icon.Color = m_NormalColor.WithAlpha(c_PressedAlpha);
        m_Pressing = skill.SkillRange > c_NoReach;
        if (m_Pressing) m_Slots.StartShowSkillRange(ReachOf(skill));
        else SendSkill();
    }

    public virtual void OnPointerUp(PointerEvent? pointer)
    {
        bool pressed = m_Pressing;
        CancelPress();
        if (!pressed || m_Slots == null || !OwnSnakeLives) return;
        // The skill may have been thrown away meanwhile.
        if (EnableButton && SkillInfo?.SkillRange > c_NoReach)
        {
            SendSkill();
            m_Slots.EndShowSkillRange();
        }
        else m_Slots.EndShowSkillRangeImmediately();
    }

    public virtual void SendSkill()
    {
        if (GameRuntimeMP.WitnessMode || SkillInfo is not { Id: var skillID }) return;
        GameNetManager.Inst?.Send(new CmdSendSkill { skillID = skillID });
        EnableButton = false;
        m_Guide?.TryUseSkill(skillID);
        m_Slots?.RecordSkillUse(skillID);
    }

    /// <summary>A glow that comes on is heard, unless it is the first that the slot is told of.</summary>
    public void UpdateStrengEffect(bool state)
    {
        if (m_StrengEffect == null) return;
        if (state && m_StrengStateInit && !m_StrengEffect.ActiveSelf) SoundManager.PlayOnce(m_StrengEffectAudio);
        m_StrengEffect.SetActive(state);
        m_StrengStateInit = true;
    }

    protected override void OnCreated()
    {
        m_NormalColor = m_Icon.Color;
        m_StrengEffect?.SetActive(false);
        PlayerController.OnPlayerDead.Add(CancelPress);
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Q)) OnPointerDown(null);
        if (Input.Released(Key.Q)) OnPointerUp(null);
    }

    void CancelPress() => (m_Pressing, m_Icon.Color) = (false, m_NormalColor);

    static float ReachOf(SkillInfo skill) =>
        GameRuntimeMP.GetBRSkillInfo(skill.Id) is { } card && LocalResources.BRSkillConfigTable.Find(card.ID) is { } row
            && (uint)card.level < row.SkillRange.Length
            ? row.SkillRange[card.level] : skill.SkillRange;
}
