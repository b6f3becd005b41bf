namespace Game;

/// <summary>Lists of each cloth the star that comes next, the newest first.</summary>
public class BuyClothUI : UIEventListener
{
    public SceneObject m_Rows;
    public BuyClothTemplate m_Row;

    [NonSerialized] public int m_NowSelectingCloth;

    /// <summary>Whether this is still the open tab: who comes back from another page, or from trying a cloth out, finds the stage as they left it.</summary>
    bool m_IsOpen;

    public void OnTemplateClicked(int clothID)
    {
        if (!ClothManager.isSameClothType(clothID, ClothUI.Instance?.m_NowShowingClothID ?? 0)) Select(clothID);
    }

    public void Select(int clothID)
    {
        m_NowSelectingCloth = clothID;
        this.DrawSoon(ShowSelected);
    }

    public override void OnExitUI() => (m_NowSelectingCloth, m_IsOpen) = (0, false);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, DrawRows);
        if (m_IsOpen) DrawRows();
        else Select(m_NowSelectingCloth);
    }

    protected override void OnDisabled() => m_IsOpen = Owner.ActiveSelf;

    void ShowSelected()
    {
        DrawRows();
        ClothUI.Instance?.SetCloth(m_NowSelectingCloth, true);
    }

    /// <summary>The selection stays with its type when a star is summoned.</summary>
    void DrawRows()
    {
        SkinInfo[] clothes = [.. ClothManager.GetSummonClothList().OrderByDescending(static cloth => cloth.Id)];
        m_NowSelectingCloth = (Array.Find(clothes, cloth => ClothManager.isSameClothType(cloth.Id, m_NowSelectingCloth)) ?? clothes.FirstOrDefault())?.Id ?? 0;
        List<int> summonable = ClothManager.CanSummonNewCloth();
        m_Rows.Fill(m_Row, clothes, (row, cloth) => row.SetInfo(this, cloth, summonable.Contains(cloth.Id)));
    }
}
