using GameMessages;

namespace Game;

/// <summary>One prop of a snake: its icon in a ring that runs down. On the own snake it also does what the client must do for it.</summary>
public class InGamePropsItem : Component
{
    public Image icon;

    /// <summary>The first round, whose look is the prop's trigger, and the second, for times that add up.</summary>
    public Image m_Progress, m_Progress2;
    public UIStateImage m_ProgbarType;

    public SceneObject m_Tip;
    public Text m_TipLabel, m_TipDescription;
    public float m_TipDisplayTime = 2.5f;

    public SceneObject? m_Ring;
    public UIStateItem? m_Effects;

    /// <summary>Greets the prop of speed.</summary>
    public SceneObject m_EffectsStart;

    /// <summary>Marks where the ring of a ghost's shield begins.</summary>
    public Image m_Pointer;

    /// <summary>The size of beans without any prop; 0 until one has changed it.</summary>
    static float defaultBeanRaidus;

    uint m_SlitherID;
    float timeScale;
    double m_TipEndTime;
    Vector2? m_DefaultSize;

    /// <summary>What it does to the view ends with it, also when another snake is watched by then.</summary>
    bool m_IsFelt;

    public FlyBeanDevouredInfo info { get; private set; }

    /// <summary>One with an end below 0 lasts.</summary>
    public bool isEnded => info.endTime >= 0 && Clock.RealTime >= info.endTime;

    public void End() => info = info with { endTime = 0 };

    public void SetInfo(FlyBeanDevouredInfo prop, bool showTip, uint slitherID)
    {
        FlyBeanConfigInfo kind = prop.config;
        (m_SlitherID, info) = (slitherID, prop);
        icon.Sprite = SpriteSource.Inst.FindSprite(kind.PropsIconName);
        m_ProgbarType.State = kind.Trigger;
        ShortenGhostShield();
        m_Ring?.SetActive(kind.ShowRing > 0);
        m_Ring?.Scale = new Vector3(kind.ShowRing);
        m_Effects?.State = kind.ShowEffects;
        if (kind.Id == InGamePropsUI.Speed)
        {
            m_EffectsStart.Copy(Owner);
            Owner.Get<InGameSkillEffectsSpeed>()?.SetEffect(slitherID, info);
        }
        if (kind.Id == InGamePropsUI.Drain) Owner.Get<InGameSkillEffectsClone>()?.SetEffect(slitherID, info);
        if (showTip && kind.PropsFirstHint != "") ShowTip(kind.Name, kind.PropsFirstHint);
        else HideTip();
    }

    /// <summary>One that is not to be seen takes no room, but works all the same.</summary>
    public void Display(bool isSelfVisible)
    {
        UpdateMessSkillType(begins: true);
        m_DefaultSize ??= Owner.SizeDelta;
        Owner.SizeDelta = isSelfVisible ? m_DefaultSize.Value : Vector2.Zero;
        if (Owner.Get<LayoutElement>() is { } slot) (slot.PreferredWidth, slot.PreferredHeight) = (Owner.SizeDelta.X, Owner.SizeDelta.Y);
        Owner.KillTweens();
        Owner.Scale = Vector3.Zero;
        if (isSelfVisible) Owner.ScaleTo(1, .5f).Ease(Ease.OutBack);
    }

    public void Reset()
    {
        UpdateMessSkillType(begins: false);
        (info, icon.Sprite, m_Progress.FillAmount) = (default, null, 1);
        HideTip();
        Owner.SetActive(false);
        Owner.Get<InGameSkillEffectsSpeed>()?.Reset();
        Owner.Get<InGameSkillEffectsClone>()?.Reset();
    }

    public void OnDie() => Owner.Get<InGameSkillEffectsClone>()?.OnDie();

    public void ShowTip(string labelText, string descText)
    {
        // The tips of two props would cover each other.
        foreach (InGamePropsItem other in Owner.Parent!.GetAllBelow<InGamePropsItem>()) other.HideTip();
        (m_TipLabel.Value, m_TipDescription.Value, m_TipEndTime) = (labelText, descText, Clock.RealTime + m_TipDisplayTime);
        m_Tip.SetActive(true);
        SoundManager.PlayOnce(new AudioItem { clip = Sounds.Find($"BGM/Jackpot/JackpotPlayer_prop_{info.config.Id}") });
    }

    public void HideTip()
    {
        m_Tip.KillTweens();
        (m_Tip.Scale, m_TipEndTime) = (Vector3.One, 0);
        m_Tip.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (!isEnded)
        {
            float left = (float)(info.endTime - Clock.RealTime), round = info.singleRound;
            m_Progress.FillAmount = info.endTime < 0 ? 1 : round > 0 ? Math.Min(left / round, 1) : left / info.duration * (1 - timeScale);
            m_Progress2.FillAmount = round > 0 ? Math.Clamp((left - round) / (info.roundMaxLimit - round), 0, 1) : 0;
        }
        if (m_TipEndTime <= 0 || Clock.RealTime < m_TipEndTime) return;
        m_TipEndTime = 0;
        m_Tip.ScaleTo(0, .2f).OnComplete(HideTip);
    }

    /// <summary>The skill of a ghost's skin takes a share off the ring, and the shield's time comes in three steps.</summary>
    void ShortenGhostShield()
    {
        SkillInfo? skill = null;
        if (info.config.Id == InGamePropsUI.Shield && GameRuntimeMP.Has(Trait.Ghosts)
            && InGameSceneMP.Inst is { PlayerNameInfo: { } own } scene && m_SlitherID == scene.PlayerID
            && LocalResources.GhostSkinTable.Find(own.GetReservedValue((int)ParamKey.GhostSkinID, -1)) is { } ghost)
            skill = LocalResources.SkillTable.Find(ghost.SkillID);
        timeScale = (skill?.Param1 ?? 0) / 100;
        m_Pointer.Owner.SetActive(timeScale > 0);
        m_Progress.Owner.Rotation = timeScale * 360;
        if (skill == null) return;
        float duration = info.duration;
        foreach (float step in (ReadOnlySpan<float>)[skill.Param4, skill.Param3, skill.Param2])
            if (duration <= step * (1 - timeScale)) info = info with { endTime = info.startTime + step * (1 - timeScale) };
    }

    void UpdateMessSkillType(bool begins)
    {
        if (info.config is not { } kind || InGameScene.Inst is not { } scene || !(begins ? m_SlitherID == scene.PlayerID : m_IsFelt)) return;
        m_IsFelt = begins;
        switch (kind.MessSkillType)
        {
            case MessSkillType.ForbidAccelaration:
                InGameAccelarateButton.Inst?.ForbidAccelarating(begins);
                break;
            case MessSkillType.EnhanceView:
                scene.m_CamaraViewFactor = begins ? ViewFactor(kind) : 1;
                InGameGrass.Inst?.m_GrassAlpha = begins ? .5f : 1;
                break;
            case MessSkillType.EnhanceEatBean when BeanManager.Inst is { } beans:
                if (defaultBeanRaidus == 0) defaultBeanRaidus = beans.m_BeanRadius;
                Tweens.Kill(beans);
                beans.Animate(beans.m_BeanRadius, defaultBeanRaidus * (begins ? kind.MessSkillParam1 : 1), kind.MessSkillParam2, radius =>
                    beans.m_BeanRadius = radius);
                break;
        }
    }

    static float ViewFactor(FlyBeanConfigInfo kind) =>
        GameRuntimeMP.GetBRSkillInfo(kind.SkillID) is { } card && LocalResources.BRSkillConfigTable.Find(card.ID) is { } row
            && (uint)card.level < row.Param2.Length
            ? row.Param2[card.level] : kind.MessSkillParam1;
}
