/*
 * Reveals the results of a tenfold draw on a timer and then offers the close button. SetInfo
 * creates all items hidden, resets the index and starts the timer, and each ShowItem uncovers one.
 * The item component draws a combination as sprites, and serves the list of combinations through
 * the Bind method of the template class too.
 */
using GameMessages;

namespace Game;

/// <summary>Reveals the combinations of a tenfold draw one by one.</summary>
public class SkinResaleActivityDrawTenUI : UIEventListener, IExample
{
    public SkinResaleActivityDrawTenItemUI m_Prefab;
    public SceneObject m_Parent, m_CloseButton;
    public AudioItem m_Sound;

    List<SkinResaleActivityDrawTenItemUI> m_Items = [];
    /// <summary>
    /// Index of the next item to reveal; once it equals the number of items, all are visible.
    /// </summary>
    int m_ShowIndex;

    /// <param name="awards">In the order in which they were drawn.</param>
    /// <param name="pieces">The symbols of the reels.</param>
    /// <param name="onCloseCallBack">Follows once, however the popup is left.</param>
    public void SetInfo(List<SkinResaleDiamondDrawActivityTableInfo> awards, List<Sprite> pieces, VoidCallback? onCloseCallBack)
    {
        Owner.Get<UIPopup>()!.OnCloseOnce += onCloseCallBack;
        m_Items = m_Parent.Fill(m_Prefab, awards, (item, row) => item.SetInfo(row.Combination, pieces, row.GreatLucky == 1));
        // All are filled beforehand and hidden, so that each step only has to switch one on.
        foreach (SkinResaleActivityDrawTenItemUI item in m_Items) item.Owner.SetActive(false);
        m_ShowIndex = 0;
        m_CloseButton.SetActive(false);
        Opening.Every(.3f, .2f, ShowItem);
    }

    /// <summary>
    /// Every call shows one item, and the call after the last ends the timer. With ten items, calls
    /// 1 to 10 reveal and call 11 brings the close button. An empty list gets the button on the
    /// first call.
    /// </summary>
    void ShowItem()
    {
        if (m_ShowIndex < m_Items.Count)
        {
            m_Items[m_ShowIndex++].Owner.SetActive(true);
            SoundManager.PlayOnce(m_Sound);
            return;
        }
        m_CloseButton.SetActive(true);
        Opening.Cancel(ShowItem);
    }

    void IExample.ShowExample()
    {
        SetInfo([.. LocalResources.SkinResaleDiamondDrawActivityTable.Skip(4).Take(10)], SkinResaleActivityUI.Pieces, null);
        // Runs one step more than there are items, so that the close button appears as well.
        for (int i = 0; i <= m_Items.Count; i++) ShowItem();
    }
}

/// <summary>Three pieces, as the reels showed them.</summary>
public class SkinResaleActivityDrawTenItemUI : Component
{
    public Image[] m_Pieces;
    public SceneObject m_LuckyMark;

    public void SetInfo(int[] combination, List<Sprite> pieces, bool showLucky)
    {
        // Symbols count from 1 and sprites from 0, so symbol 3 takes the sprite at index 2. A
        // missing symbol reads as 0, which becomes index -1 and gives no sprite instead of an
        // exception.
        foreach ((int i, Image image) in m_Pieces.Index()) image.Sprite = pieces.ElementAtOrDefault(combination.ElementAtOrDefault(i) - 1);
        m_LuckyMark.SetActive(showLucky);
    }
}

/// <summary>A row of the list of combinations.</summary>
public class SkinResaleActivityDiamondDraw_ShowAwardTemplate
{
    public SkinResaleActivityDrawTenItemUI m_Combination;
    public DropItemUI m_Item;

    public void Bind(LightUI.CommonDataCollection args)
    {
        SkinResaleDiamondDrawActivityTableInfo row = args.Get<SkinResaleDiamondDrawActivityTableInfo>("TableInfo");
        // A GreatLucky of exactly 1 turns the lucky mark on, the same test as in the popup.
        m_Combination.SetInfo(row.Combination, args.Get<List<Sprite>>("Pieces"), row.GreatLucky == 1);
        m_Item.SetInfo(args.Get<ItemInfo>("ItemInfo"));
    }
}
