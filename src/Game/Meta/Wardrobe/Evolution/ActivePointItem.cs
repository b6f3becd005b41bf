using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A point on a skin's way: a look that the player can activate once the skin has reached its level.</summary>
public class ActivePointItem : UIMaskItem
{
    const float c_FlySeconds = .92f, c_SelectedScale = 1.1f;

    /// <summary>Points stand on either side in turn: where, and the line that leads on from there.</summary>
    public List<Vector2> m_RootPos = [];
    public SceneObject m_Root;
    public UIStateItem m_Line;

    public Image m_Icon;

    /// <summary>Stands for an item that is still a secret.</summary>
    public Sprite m_Secret;
    public UIStateImage m_QualityRound;
    public Text m_NameText, m_ActiveConditionText, m_CharmText;
    public SceneObject m_CharmObj, m_LookBtn, m_ActivateBtn;
    public Toggle m_Toggle;

    /// <summary>Both glow in the colour of the quality.</summary>
    public Graphic m_SelectFx, m_ActiveFx;

    /// <summary>What flies from the point to the snake.</summary>
    public SceneObject m_FlyFx;
    public AudioItem m_FlySound;
    public Curve m_Curve = new((0, 0), (1, 1));

    [NonSerialized] public SceneObject? m_TargetPoint;

    SkinEvolutionInfo m_EvolutionConfig = new();
    DropItem? m_Item;
    Action<int, bool>? m_OnSelect;
    VoidCallback? m_OnShowEvoltionEx;

    /// <summary>The point isn't active yet.</summary>
    public bool Locked { get; private set; } = true;

    int Level => HasForeverOfSkin(m_EvolutionConfig.SkinId) ? FindSkinsOwnedItemInfo(m_EvolutionConfig.SkinId)!.level : 0;

    /// <param name="config">The point.</param>
    /// <param name="onSelect">Told the item and whether it is active; 0 when the point is no longer selected.</param>
    /// <param name="onShowEvoltionEx">Told when it is activated.</param>
    /// <param name="type">Its side.</param>
    public void SetInfo(SkinEvolutionInfo config, Action<int, bool> onSelect, VoidCallback onShowEvoltionEx, int type)
    {
        m_Toggle.IsOn = false;
        m_EvolutionConfig = config;
        (m_OnSelect, m_OnShowEvoltionEx) = (onSelect, onShowEvoltionEx);
        m_Root.AnchoredPosition = m_RootPos[type];
        m_Line.State = type;
        m_Item = config.IsOpen ? LocalResources.DropItemTable.Find(config.ItemId) : null;
        if (config.IsOpen && m_Item == null) Debugger.LogError($"找不到物品id{config.ItemId}");
        m_Toggle.Interactable = m_Item != null;
        m_CharmObj.SetActive(m_Item != null);
        m_NameText.Value = m_Item?.Name ?? Localization.SecretDecoration;
        m_Icon.Sprite = m_Item == null ? m_Secret : SpriteSource.Inst.FindSprite(m_Item.Icon);
        if (m_Item != null)
        {
            m_CharmText.Value = NumberText.Of(LocalDataCenter.GetCharmValue(m_Item.Id));
            m_SelectFx.Color = m_ActiveFx.Color = LocalDataCenter.GetColor(m_Item.Quality - 1);
        }
        ShowSelected(false);
        UpdateLockState();
    }

    public void ShowConnectLine(bool isShow) => m_Line.Owner.SetActive(isShow);

    public void OnLevelUpper(int skinId, int level)
    {
        if (Locked && skinId == m_EvolutionConfig.SkinId && level >= m_EvolutionConfig.MaxLevel) UpdateLockState();
    }

    public void OnToggleValueChanged(bool on)
    {
        ShowSelected(on && !Locked);
        m_OnSelect?.Invoke(on ? m_EvolutionConfig.ItemId : 0, on && !Locked);
    }

    /// <summary>To the item among the others of its kind.</summary>
    public void OnLookBtnClick()
    {
        if (m_Item != null) GarderobeUI.JumpToPage(m_Item.Type == DropItemType.HangWidget ? GarderobeTabIndex.Pendant : GarderobeTabIndex.Ornament, 0, m_Item);
    }

    public void OnActivateBtnClick()
    {
        UIScope scope = this.RenewScope();
        SkinEvolutionInfo point = m_EvolutionConfig;
        // It comes back by itself if the servers refuse.
        m_ActivateBtn.SetActive(false);
        GameHttpManager.Inst?.WhenIdle(scope.Guard(UpdateLockState).Invoke);
        ActivateEvolutionPoint(point.Id, point.SkinId, _ =>
        {
            if (!scope.Ended && point == m_EvolutionConfig) OnActivatePoint(scope);
        }, static () => RefreshPlayerInfo());
    }

    void OnActivatePoint(UIScope scope)
    {
        UpdateLockState();
        if (m_Toggle.IsOn) OnToggleValueChanged(true);
        else m_Toggle.IsOn = true;
        ShowEvoltionEx();
        scope.After(1.8f, static () => DressLevelManager.Inst.TryShowLevelUpAnimation());
    }

    void ShowEvoltionEx()
    {
        m_ActiveFx.Owner.SetActive(true);
        SoundManager.PlayOnce(m_FlySound);
        SceneObject light = m_FlyFx.Copy(m_TargetPoint ?? Owner);
        light.Position = m_Icon.Owner.Position;
        light.MoveLocalTo(Vector3.Zero, c_FlySeconds).Ease(m_Curve);
        m_OnShowEvoltionEx.Raise();
    }

    void UpdateLockState()
    {
        bool reached = m_Item != null && Level >= m_EvolutionConfig.MaxLevel;
        // Stores sell most of these looks, too.
        bool owned = m_Item != null && CheckEvolutionPointActiveStatus(m_EvolutionConfig.Id);
        Locked = !reached || !owned;
        m_ActivateBtn.SetActive(reached && Locked);
        m_ActiveConditionText.Owner.SetActive(!reached);
        m_ActiveConditionText.Value = m_Item == null ? Localization.NotOpened : owned ? Localization.OwnedStr
            : StringUtility.Format(Localization.ActiveLevelFormat, m_EvolutionConfig.MaxLevel);
        m_QualityRound.State = reached || owned ? m_Item!.Quality : 0;
        m_Icon.Grey = !owned;
    }

    void ShowSelected(bool selected)
    {
        m_LookBtn.SetActive(selected);
        m_SelectFx.Owner.SetActive(selected);
        if (!selected) m_ActiveFx.Owner.SetActive(false);
        m_QualityRound.Owner.ScaleTo(selected ? c_SelectedScale : 1, .2f);
    }
}
