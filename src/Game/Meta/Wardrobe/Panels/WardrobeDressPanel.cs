using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The looks of one kind that fit a skin. The selected one is tried on in the carousel, and can be worn or taken off.</summary>
public abstract class WardrobeDressPanel : Component
{
    public enum Use { PutOn, TakeOff }

    public SceneObject m_Content;
    public DressItem m_Item;
    public Text m_Desc, m_CharmTxt;
    public AudioItem? m_UsingSound, m_CancelSound;

    /// <summary>Wears and takes off; its two looks are the states.</summary>
    public SceneObject m_UnLoadBtn;
    public UIState<Use> m_ButtonLook;
    public Text m_ButtonText;
    public Color m_UsingBtnColor, m_UnloadBtnColor;
    public SceneObject m_ObtainBtn;

    protected List<DressItem> m_Items = [];
    protected int m_SkinID;

    public Adornment? Selected { get; private set; }

    /// <summary>All that is tried on, in this panel and in the others.</summary>
    SkinRelation? TriedOn => WardrobePreviewSkinRelation is { } looks && looks.skinID == m_SkinID ? looks : null;

    protected abstract AdornmentType Kind { get; }

    /// <summary>The skin that was last dressed here, which the wardrobe offers to use when it is closed.</summary>
    protected abstract int ChangedSkinID { set; }

    public void SetSkinID(int skinId)
    {
        if (skinId == m_SkinID) return;
        if (Selected != null) Select(null);
        (m_SkinID, ChangedSkinID) = (skinId, 0);
        MarkDirty();
    }

    public void MarkDirty()
    {
        if (Owner.Active) this.DrawSoon(UpdateData);
    }

    /// <summary>Selects a look, or nothing if it was the selected one.</summary>
    public void Toggle(Adornment look) => Select(look.Id == Selected?.Id ? null : look);

    public abstract void OnUseClicked();
    public abstract void OnObtainClicked();

    /// <summary>One for each cell; null leaves it empty.</summary>
    protected abstract List<Adornment?> ListLooks();

    /// <summary>Shows what is known of the selected look, and what can be done with it.</summary>
    protected abstract void ShowSelection();

    protected abstract void OnWorn();

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnPlayerInfoChanged, MarkDirty);
        UpdateData();
    }

    /// <summary>What is tried on stays on the snake, beside what the other panels have to add.</summary>
    protected override void OnDisabled() => Selected = null;

    protected void ShowButton(string text, bool takesOff)
    {
        m_ButtonLook.State = takesOff ? Use.TakeOff : Use.PutOn;
        (m_ButtonText.Value, m_ButtonText.OutlineColor) = (text, takesOff ? m_UnloadBtnColor : m_UsingBtnColor);
    }

    protected void Dress(Adornment look, bool on, string tip)
    {
        int skinID = m_SkinID;
        look.Dress(skinID, on, () =>
        {
            UILobby.Current?.ShowTips(tip);
            if (on && Kind != AdornmentType.Pendant) ClothManager.TellIfHidden(skinID);
            (ChangedSkinID, WardrobePreviewSkinRelation) = (skinID, null);
            SoundManager.PlayOnce(on ? m_UsingSound : m_CancelSound);
            if (on) OnWorn();
        });
    }

    void UpdateData()
    {
        m_Items = m_Content.Fill(m_Item, ListLooks(), (cell, look) => cell.SetData(look, m_SkinID, this));
        int tried = TriedOn is { } looks ? Adornment.Slot(looks, Kind) : 0;
        Selected ??= m_Items.Find(cell => cell.Look != null && (tried != 0 ? cell.Look.Id == tried : cell.Look.IsWornBy(m_SkinID)))?.Look;
        Draw();
    }

    void Select(Adornment? look)
    {
        Selected = look;
        if (look == null || look.IsWornBy(m_SkinID)) WardrobePreviewSkinRelation = null;
        else
        {
            // A new record each time, since that is how the carousel sees a change.
            SkinRelation looks = new() { skinID = m_SkinID };
            if (TriedOn is { } before)
                foreach (AdornmentType kind in Adornment.Kinds) Adornment.Slot(looks, kind) = Adornment.Slot(before, kind);
            Adornment.Slot(looks, Kind) = look.Id;
            WardrobePreviewSkinRelation = looks;
        }
        Draw();
    }

    void Draw()
    {
        foreach (DressItem cell in m_Items) cell.m_SelectKuang.SetActive(Selected != null && cell.Look?.Id == Selected.Id);
        m_CharmTxt.Owner.Parent!.SetActive(Selected?.Charm > 0);
        m_CharmTxt.Value = NumberText.Of(Selected?.Charm ?? 0);
        m_Desc.Value = LocalResources.SkinTable.Get(m_SkinID).Desc;
        ShowSelection();
    }
}
