namespace Game;

/// <summary>Chooses whose packs the store shows: all, those for any cloth, or those of one type.</summary>
public class ClothStoreTypeFilter : Component
{
    public const int All = -1, General = 1;

    /// <summary>A type to choose as soon as a store is shown; -1 for none.</summary>
    [PerLogin] public static int TrySelectId = -1;

    public SceneObject m_Buttons;
    public ClothTypeButton m_Button;
    public string m_AllName = "";
    public Signal<int> m_OnButtonSelected = new();

    int _SelectedId = All;

    public int SelectedId
    {
        get => _SelectedId;
        set
        {
            _SelectedId = value;
            Refresh();
            m_OnButtonSelected.Raise(value);
        }
    }

    public void Refresh() => m_Buttons.Fill(m_Button,
        LocalResources.ClothStoreTypeFilterTable.Where(static type => type.Id <= General || ClothManager.isClothTypeOpen(type.Id))
            .Prepend(new ClothStoreTypeFilterInfo { Id = All, name = m_AllName }),
        (button, type) => button.SetInfo(this, type));

    protected override void OnFrame()
    {
        if (TrySelectId > 0) (SelectedId, TrySelectId) = (TrySelectId, -1);
    }
}
