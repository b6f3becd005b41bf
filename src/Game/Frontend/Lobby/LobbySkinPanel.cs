using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The player's snake as it is dressed now, in the middle of the lobby. A click on it leads to the wardrobe.</summary>
public partial class LobbySkinPanel : UIEventListener
{
    const float c_PendantInterval = 1;

    /// <summary>How high wings reach above the snake's foot, alone and on a cloth, and how much of the screen's height lies below it and beside the events.</summary>
    const float c_Wings = 500, c_ClothWings = 545, c_Taken = 500;

    /// <summary>Wings are wider than the space between the pass and the events.</summary>
    const float c_WingedScale = .9f;

    public SlitherPreview m_SlitherPreviewPrefab;

    /// <summary>Where the snake stands, and its foot.</summary>
    public SceneObject m_SlitherPlace, m_Stand;
    public Image? m_ResidentSkillIcon;

    /// <summary>One state for each quality, each with a text.</summary>
    public UIStateItem? m_SkinQuality;
    public UIPopup? m_PreviewUI;
    public SceneObject? m_DressButton;
    public Text? m_SkillNameTxt, m_CollectTxt;

    [NonSerialized] public float m_PreviewAnimatingTime;
    [NonSerialized] public SlitherPreview? m_SlitherPreview;

    /// <summary>What the texts of the qualities say by themselves.</summary>
    [NonSerialized] public string[]? m_InitialQualityNames;

    public static LobbySkinPanel? Instance { get => field.IfAlive(); private set; }

    double m_LastTime;
    float m_Reach;

    public void MarkDirty() => this.DrawSoon(UpdateContent);

    protected override void OnCreated() => Instance = this;

    protected override void OnStart()
    {
        UIScope life = new(this);
        life.Listen(ref OnPlayerInfoChanged, MarkDirty);
        life.Listen(ref OnPlayerInfoChanged, RefreshRedPoint);
        life.Listen(ref OnNewSkinAndDressInfoChanged, RefreshRedPoint);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPoint);
        MarkDirty();
    }

    protected override void OnLateFrame()
    {
        if (m_SlitherPreview == null) return;
        m_Stand.Scale = new(m_Reach == 0 ? 1 : Math.Min(c_WingedScale, (Owner.Size.Y - c_Taken) / m_Reach));
        m_SlitherPreview.UpdateBody(m_PreviewAnimatingTime);
        m_PreviewAnimatingTime = (m_PreviewAnimatingTime + Clock.Delta) % Hero.Cycle;
        // So that a pendant that runs out is gone soon.
        if (Clock.Time - m_LastTime <= c_PendantInterval || PlayerInfo?.currentSkin is not { } worn) return;
        m_LastTime = Clock.Time;
        m_SlitherPreview.SlitherBody.SetHangWidget(Usable(FindSkinRelationFromSkinID(worn.skinID).pendantID));
    }

    static int Usable(int pendant) => IsPendantOwnedAndCanUse(pendant) ? pendant : 0;

    public void InitializeSlitherPreview()
    {
        if (m_SlitherPreview.Alive()) return;
        m_SlitherPreview = m_SlitherPreviewPrefab.Copy(m_SlitherPlace);
        m_SlitherPreview.Owner.SetActive(true);
        m_InitialQualityNames = m_SkinQuality?.m_Items.ConvertAll(static state => state?.GetBelow<Text>(inactiveToo: true)?.Value ?? "").ToArray();
    }

    public void UpdateContent()
    {
        if (PlayerInfo is not { currentSkin: { } worn } player) return;
        (int shown, SkinRelation looks) = SeenOn(player);
        InitializeSlitherPreview();
        ShowQuality(LocalResources.SkinTable.Get(shown));
        UpdateSkillIcon(worn.skinID);
        ShowDressButton();
        ClothLoader.Inst?.TryAcquire(shown, _ =>
        {
            if (!m_SlitherPreview.Alive()) return;
            m_SlitherPreview.m_Upward = ClothManager.IsCoth(shown);
            m_Reach = m_SlitherPreview.m_Upward ? c_ClothWings : looks.wingsID > 0 ? c_Wings : 0;
            m_SlitherPreview.SetSkinID(shown, m_PreviewAnimatingTime, looks.tailPipeID, looks.wingsID, looks.bodyID);
            m_SlitherPreview.Wear(looks);
            m_SlitherPreview.SlitherBody.SlitherCloth?.SetClothPreviewAnimation();
        });
        RefreshRedPoint();
    }

    void ShowQuality(SkinInfo skin)
    {
        if (m_SkinQuality == null) return;
        m_SkinQuality.State = skin.Quality;
        m_SkinQuality.ActiveObject?.GetBelow<Text>()?.Value = skin.Name + m_InitialQualityNames![m_SkinQuality.State];
    }

    /// <summary>The skill that comes with the skin, grey until the player has it.</summary>
    public void UpdateSkillIcon(int skinID)
    {
        SkinInfo skin = LocalResources.SkinTable.Get(skinID);
        SkillInfo? skill = LocalResources.SkillTable.Find(skin.SkillID);
        m_ResidentSkillIcon?.Owner.SetActive(skill != null && PlayerInfo?.skinsOwned is { Length: > 2 });
        if (skill == null || m_ResidentSkillIcon == null) return;
        bool unlocked = FindServerSkinInfoFromPlayerInfo(skinID)?.skillID == skill.Id;
        m_ResidentSkillIcon.Sprite = SpriteSource.Inst.FindSprite(skill.Icon);
        m_ResidentSkillIcon.Grey = !unlocked;
        m_SkillNameTxt?.Value = skill.Abbreviation;
        string tips = skill.DescInBattle;
        m_CollectTxt?.Owner.SetActive(!unlocked);
        if (!unlocked)
        {
            ResidenceInfo family = LocalResources.ResidenceTable.Get(skin.ResidenceID);
            string progress = $"{Localization.CollectProgress}{CollectSkinsOwnedOfResidence(family.Id, null)}/{family.SkinCount}";
            tips = StringUtility.Format($"{skill.DescInTryUseSkill}\n{Localization.WardrobeSkinSkillTips}  {progress}", family.Name);
            m_CollectTxt?.Value = progress;
        }
        m_ResidentSkillIcon.Owner.Get<UITipsDialogController>()?.SetTips(tips, skill.SkillName);
    }

    /// <summary>Acts out the skill of the worn skin.</summary>
    public void PreviewSkill()
    {
        if (PlayerInfo?.currentSkin is not { } worn || LocalResources.SkinTable.Get(worn.skinID).SkillID is not (> 0 and var skill)) return;
        if (UILobby.Show<SkillPreviewUI>(m_PreviewUI?.Owner) is not { } preview) return;
        preview.PreviewSkill(skill, worn.skinID);
        preview.SetState(WardrobePreviewState.Lobby);
    }

    /// <summary>Only for players who have something to put on.</summary>
    public void ShowDressButton() => m_DressButton?.SetActive(FirstRecharge.State != FirstRecharge.Stage.Unpaid
        || Settings is { isOpenHangWidget: true } || PlayerInfo?.pendants is { Length: > 0 });
}
