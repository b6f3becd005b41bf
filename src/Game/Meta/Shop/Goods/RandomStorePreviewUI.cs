using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The stores' panel that shows a snake wearing a look. All ids are those of the looks' own tables.</summary>
public class RandomStorePreviewUI : Component
{
    public SlitherPreviewUI m_Preview;
    public SceneObject m_UnownedSkinTip;

    /// <summary>The caption of the button that takes the ornament off and puts it on again.</summary>
    public Text? m_SwitchText;
    public Text? m_NameTxt;
    public List<Color> m_SkinNameColorList = [];

    SkinRelation m_Look = new();
    int m_DecorationID;

    public void PreviewSkins(int skinId) => Show(new() { skinID = skinId });

    public void PreviewHangWidget(int hangWidgetID)
    {
        SkinRelation look = LookOf(PlayerInfo?.currentSkin?.skinID ?? 0);
        look.pendantID = hangWidgetID;
        Owner.SetActive(true);
        Show(look);
        m_UnownedSkinTip.SetActive(false);
    }

    public void PreviewOrnament(int ornamentID)
    {
        SkinRelation look = LookOf(SkinOf(ornamentID));
        m_DecorationID = look.ornamentID = ornamentID;
        Owner.SetActive(true);
        Show(look);
        m_SwitchText?.Value = Localization.LookSkin;
        m_SwitchText?.Owner.Parent?.SetActive(true);
    }

    /// <summary>Wings, a tail pipe or a body, on the only skin that they fit.</summary>
    public void PreviewPart(AwardLook look) =>
        Show(new() { skinID = look.Skin, tailPipeID = look.TailPipe, wingsID = look.Wings, bodyID = look.Body });

    public void PreviewOrnamentFromLuckyToyNotice(int ornamentID) => Show(new() { skinID = SkinOf(ornamentID), ornamentID = ornamentID });

    public void SwitchSkin()
    {
        if (m_Look.ornamentID != 0 && m_Look.ornamentID != m_DecorationID) return;
        m_Look.ornamentID = m_Look.ornamentID == 0 ? m_DecorationID : 0;
        m_SwitchText?.Value = m_Look.ornamentID == 0 ? Localization.LookDecoration : Localization.LookSkin;
        this.DrawSoon(Draw);
    }

    protected override void OnEnabled() => this.DrawSoon(Draw);
    protected override void OnDisabled() => m_Preview.Owner.SetActive(false);

    void Draw()
    {
        m_Preview.Owner.SetActive(m_Look.skinID != 0);
        if (m_Look.skinID != 0) m_Preview.PreviewSkins(m_Look.skinID, m_Look.pendantID, m_Look.ornamentID, m_Look.tailPipeID, m_Look.wingsID, m_Look.bodyID);
    }

    void Show(SkinRelation look)
    {
        m_Look = look;
        this.DrawSoon(Draw);
        m_UnownedSkinTip.SetActive(!IsSkinOwned(look.skinID));
        m_SwitchText?.Owner.Parent?.SetActive(false);
        if (m_NameTxt == null || LocalResources.SkinTable.Find(look.skinID) is not { } skin) return;
        m_NameTxt.Value = skin.Name;
        if (skin.Quality >= 0 && skin.Quality < m_SkinNameColorList.Count) m_NameTxt.Color = m_SkinNameColorList[skin.Quality];
    }

    static int SkinOf(int ornamentID) => LocalResources.DecorationTable.Get(ornamentID).SkinID;

    /// <summary>A copy of what the player has put on a skin, but for its pendant.</summary>
    static SkinRelation LookOf(int skinID)
    {
        SkinRelation worn = FindSkinRelationFromSkinID(skinID);
        return new() { skinID = skinID, ornamentID = worn.ornamentID, tailPipeID = worn.tailPipeID, wingsID = worn.wingsID, bodyID = worn.bodyID };
    }
}
