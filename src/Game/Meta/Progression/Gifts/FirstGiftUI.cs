namespace Game;

/// <summary>Offers a new player a first skin, or a first pendant on the skin that the player wears.</summary>
public abstract class FirstGiftUI : Component, IExample
{
    public enum Words { SkinWords, PendantWords }

    /// <summary>The kinds of gifts, as the servers number them.</summary>
    public const int Skin = 1, Pendant = 2;
    public const int SkinID = 10101, HangWidgetID = 30001;

    public Text m_NameText;

    /// <summary>The gift's name.</summary>
    public Text m_SkinNameText;

    public UIState<Words> m_Content;
    public GainNewRoleUI m_GainNewRoleUI;
    public SlitherPreviewUI m_SlitherPreview;

    int mType;

    public int type
    {
        get => mType;
        set
        {
            mType = value;
            Refresh();
        }
    }

    IEnumerable<ExampleState> IExample.States => [new("pendant", () => type = Pendant)];

    protected virtual void Refresh()
    {
        int skin = type == Skin ? SkinID : LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? SkinID;
        m_NameText.Value = LocalPlayerDatabase.PlayerInfo?.publicInfo?.name ?? "";
        m_Content.State = type == Skin ? Words.SkinWords : Words.PendantWords;
        m_SlitherPreview.PreviewSkins(skin, type == Pendant ? HangWidgetID : 0, 0, 0, 0, 0);
        m_SkinNameText.Value = type == Pendant ? LocalResources.HangWidgetTable.Get(HangWidgetID).Name : LocalResources.SkinTable.Get(skin).Name;
    }

    void IExample.ShowExample() => type = Skin;
}
