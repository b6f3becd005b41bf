/*
 * Lays out the skins of a draw and animates the choice among them. SetSkins fills the row and
 * restores a selection, clicks move it, and Play runs it round to the drawn item before it calls
 * stopped. All of them go through Select, which keeps the marks and the figure on the stand in
 * step.
 */
namespace Game;

/// <summary>The skins of a draw. The selected one stands alive beside them; in a draw the selection runs round and slows down.</summary>
public class SkinRoll : Component
{
    /// <summary>
    /// A roll takes the fewest steps from 25 up that end on the target. For index 2 of 6 that is
    /// 26, as 26 % 6 = 2.
    /// </summary>
    const int c_FewestSteps = 25, c_MostSteps = 36;

    public SceneObject m_SkinItems;
    public SkinRollItem m_Item;
    public SkinStand m_Stand;
    public AudioItem m_TickSound, m_WinSound;

    List<SkinRollItem> m_Items = [];
    Tween m_Roll;

    /// <summary>From the first of so many skins to the drawn one. One that is not among them, -1, ends the roll anywhere.</summary>
    public static int StepsTo(int target, int count) => target < 0 ? c_MostSteps : c_FewestSteps + ((target - c_FewestSteps) % count + count) % count;

    public void SetSkins(int[] itemIDs, int drawn)
    {
        // Read before the row is filled anew, so that a refresh keeps the player's choice unless a
        // drawn skin overrides it.
        int kept = m_Items.Find(static item => item.m_ImageSel.ActiveSelf)?.ItemID ?? 0;
        m_Items = m_SkinItems.Fill(m_Item, itemIDs, static (item, id) => item.SetInfo(id));
        m_Stand.Owner.SetActive(m_Items.Count > 0);
        Select(m_Items.Find(item => item.ItemID == (drawn > 0 ? drawn : kept)) ?? m_Items.FirstOrDefault());
    }

    public void OnClickSkinIcon(SkinRollItem item)
    {
        if (!m_Roll.Playing) Select(item);
    }

    public void Play(int itemID, VoidCallback stopped)
    {
        Select(m_Items.FirstOrDefault());
        m_Roll = Tween.Sequence(this);
        // An empty row takes no steps, which avoids a modulo by zero; the closing sound and
        // stopped still follow.
        int steps = m_Items.Count == 0 ? 0 : StepsTo(m_Items.FindIndex(item => item.ItemID == itemID), m_Items.Count);
        for (int step = 1; step <= steps; step++)
        {
            SkinRollItem next = m_Items[step % m_Items.Count];
            // The waits grow after steps 10 and 20. A roll of 26 steps lasts 0.5 + 1 + 0.9 = 2.4
            // seconds, before the final 0.6.
            m_Roll.Wait(step <= 10 ? .05f : step <= 20 ? .1f : .15f).Call(() =>
            {
                Select(next);
                SoundManager.PlayOnce(m_TickSound);
            });
        }
        m_Roll.Call(() => SoundManager.PlayOnce(m_WinSound)).Wait(.6f).OnComplete(() => stopped());
    }

    protected override void OnDisabled() => m_Roll.Kill();

    void Select(SkinRollItem? chosen)
    {
        foreach (SkinRollItem item in m_Items) item.m_ImageSel.SetActive(item == chosen);
        if (chosen != null) m_Stand.Show(LocalResources.DropItemTable.Get(chosen.ItemID).TypeId);
    }
}

public class SkinRollItem : Component
{
    public DropItemUI m_Tile;
    public SceneObject m_ImageSel;

    public int ItemID => m_Tile.ItemID;

    public void SetInfo(int itemID) => m_Tile.SetInfo(itemID, 1);
    public void OnClick() => Owner.GetAbove<SkinRoll>()?.OnClickSkinIcon(this);
}
