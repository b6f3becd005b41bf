/*
 * Shows one look of a skill, puts it on when pressed and previews it when pointed at. SetInfo
 * stores the look and its skill, and GetUiState derives the tile's state from the two, so it is
 * asked again after each change. A preview repeats through a timer that calls ShowPreview until
 * HidePreview cancels it. Two static events link the tiles to the rest: one tells them which look
 * was put on, the other tells the skill's page that a preview began or ended.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A look of a skill. Pressed, it is put on; pointed at, it shows itself at work.</summary>
public class MessSkillSkinsItem : UIEventListener, IPointerEnter, IPointerExit
{
    public enum ItemUIType { SHOW, NONE }
    public enum SkillSkinItemType { Using, Unlock, Locked, Passive }

    const float c_PreviewSeconds = 2, c_CastSeconds = 1;

    /// <summary>Raised with true when a preview begins, and with false when it ends.</summary>
    public static ObjectCallback<bool>? OnPointEnterChange;

    public Image m_Icon, m_Frame;
    public UIStateItem m_State, m_SkinState;
    public Text? m_Timer, m_UnLockedText, m_NameText;
    public SceneObject m_Preview, m_PreviewTransform;

    BRSkillSkinInfo? m_ConfigInfo;
    BRSkillItem? m_BRSkillItem;
    SceneObject? m_Indicator;

    /// <param name="skin">Null for the tile that promises more.</param>
    /// <param name="item">The skill.</param>
    public void SetInfo(BRSkillSkinInfo? skin, BRSkillItem item)
    {
        (m_ConfigInfo, m_BRSkillItem) = (skin, item);
        // The tile may have been previewing the look it held before, so that preview ends first.
        HidePreview();
        m_State.State = (int)(skin == null ? ItemUIType.NONE : ItemUIType.SHOW);
        m_SkinState.State = (int)GetUiState();
        m_NameText?.Value = skin?.Name ?? "";
        BRSkillSkin owned = GetSkillSkin(skin?.Id ?? 0, item);
        m_Timer?.Value = owned.expiredTSLeft > 0 ? UITimeText.GetFormatTime(owned.expiredTSLeft, "") : "";
        // Unlock levels count from 0 like the skill's own: a look of level 4 is announced as level
        // 5, and the text is empty once the skill is at 4.
        int level = GetSkillUnlockLvl(item.id, skin?.Id ?? 0);
        m_UnLockedText?.Value = skin == null ? Localization.AdornmentUncoming : item.lvl < level
            ? StringUtility.Format(Localization.UnlockLevelFormat, level + 1) : "";
        if (skin != null) (m_Icon.Sprite, m_Frame.Sprite) = (SpriteSource.Inst.FindSprite(skin.IconName2), SpriteSource.Inst.FindSprite(skin.Frame));
    }

    /// <summary>
    /// The order of the tests matters: a passive skill's look is Passive even when it is the one in
    /// use, and the look in use is Using without a check of its validity.
    /// </summary>
    public SkillSkinItemType GetUiState()
    {
        if (m_ConfigInfo == null || m_BRSkillItem == null) return SkillSkinItemType.Locked;
        if (LocalResources.BRSkillConfigTable.Get(m_ConfigInfo.TypeID).APtype == MessSkillActiveAndPssiveType.Passive) return SkillSkinItemType.Passive;
        if (m_BRSkillItem.skin == m_ConfigInfo.Id) return SkillSkinItemType.Using;
        return GetSkillSkin(m_ConfigInfo.Id, m_BRSkillItem).isValid ? SkillSkinItemType.Unlock : SkillSkinItemType.Locked;
    }

    public void OnClick()
    {
        // Only a look that is owned and not in use reacts. The tile isn't redrawn here but in
        // UpdateUseStates, when the change is announced.
        if (GetUiState() == SkillSkinItemType.Unlock)
            Opening.Once(() => UseBRSkillSkin(m_BRSkillItem!.id, m_ConfigInfo!.Id, static () => UILobby.Current?.ShowTips(Localization.UsingSuccess)));
    }

    /// <summary>
    /// Every shown tile hears of the change. The skill's own tiles note the new look on the skill,
    /// then redraw, so the look worn before falls back from Using.
    /// </summary>
    public void UpdateUseStates(int skin)
    {
        if (LocalResources.BRSkillSkinTable.Find(skin)?.TypeID == m_BRSkillItem?.id) m_BRSkillItem?.skin = skin;
        m_SkinState.State = (int)GetUiState();
    }

    public void PointEnter()
    {
        if (m_ConfigInfo == null || GetUiState() == SkillSkinItemType.Passive) return;
        ShowPreview();
        OnPointEnterChange?.Invoke(true);
    }

    /// <summary>
    /// Raised even if no preview had begun; the page then merely sets its glitter by whether the
    /// skill can be raised.
    /// </summary>
    public void PointExit()
    {
        HidePreview();
        OnPointEnterChange?.Invoke(false);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => PointEnter();
    void IPointerExit.OnPointerExit(PointerEvent pointer) => PointExit();

    protected override void OnEnabled()
    {
        this.WhileShown().Listen<int>(ref OnRoyaleSkillUseChanged, UpdateUseStates);
        // Changes of use are heard only while the tile is shown, so the state is worked out again
        // on each showing.
        m_SkinState.State = (int)GetUiState();
    }

    /// <summary>
    /// Without this the timer and the copied effect would outlast the showing.
    /// </summary>
    protected override void OnDisabled() => HidePreview();

    /// <summary>A use is soon over, so it is shown again and again.</summary>
    void ShowPreview()
    {
        // Clears the last round's copy and timer, so that there is one of each at a time.
        HidePreview();
        // A look without a prefab stops here, with the preview hidden and no repeat set.
        if (PrefabSource.Inst.FindPrefab(m_ConfigInfo?.PrefabName) is not { } template) return;
        m_Preview.SetActive(true);
        m_Indicator = template.Copy(m_PreviewTransform);
        m_Indicator.Get<FlyBean>()?.Enabled = false;
        // Sparks are sized for the arena, whatever the scale of what they hang on.
        foreach (Particles sparks in m_Indicator.GetAllBelow<Particles>()) sparks.Enabled = false;
        switch (m_Indicator.Get<InGameSkill>())
        {
            case InGameBomb bomb:
                // Its blast would go off in the arena, of which there is none.
                bomb.m_ExplodeEffect = null;
                // Its time equals the wait before the next round, so one use fills the round.
                bomb.SetBombInfo(isPlayer: true, range: 1.4f, c_PreviewSeconds);
                break;
            case InGameVenom venom: venom.SetVenomInfo(isPlayer: true, range: 1.5f, c_PreviewSeconds); break;
            case InGameFireBall: m_Indicator.Scale = new(1.4f); break;
        }
        // The method sets itself as the next round: after 1 second for a flash, after 2 for the
        // others.
        this.After(m_Indicator.Get<InGameSkillFlash>() != null ? c_CastSeconds : c_PreviewSeconds, ShowPreview);
    }

    void HidePreview()
    {
        // The timer goes first, as a round still waiting would bring the preview back.
        this.Cancel(ShowPreview);
        m_Indicator?.Destroy();
        m_Indicator = null;
        m_Preview.SetActive(false);
    }
}
