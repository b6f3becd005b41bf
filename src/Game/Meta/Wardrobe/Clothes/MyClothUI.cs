/*
 * Lists the owned clothes and sends the requests to put them on or take them off. A selection made
 * here is drawn soon after, both in the rows and on the stage of ClothUI. A change of clothes goes
 * to the servers first, then the player's data is refreshed, and only then do sound, tip and
 * selection follow. New player data alone redraws the rows and leaves the stage as it is.
 */
using GameMessages;
using static Game.ClothManager;

namespace Game;

/// <summary>The clothes that the player owns, to be put on and taken off.</summary>
public class MyClothUI : UIEventListener
{
    public SceneObject m_Rows, m_NoCloth;
    public MyClothTemplate m_Row;
    public AudioItem m_UsingSound, m_CancelSound;

    [NonSerialized] public int m_NowSelectingCloth;

    /// <summary>As in <see cref="BuyClothUI"/>.</summary>
    bool m_IsOpen;

    /// <summary>Those that stay before those that run out; then the newest type, then the highest star.</summary>
    public static IEnumerable<ClothInfo> Sorted(IEnumerable<ClothInfo> clothes) => clothes.Where(static cloth => IsCoth(cloth.clothID))
        .OrderBy(static cloth => cloth.expiredTimeStamp >= 0).ThenByDescending(static cloth => cloth.clothID);

    public void OnTemplateClicked(int clothID)
    {
        m_NowSelectingCloth = clothID;
        this.DrawSoon(RefreshUI);
    }

    public void OnDressClicked(int clothID)
    {
        if (clothID != Worn) Change(new HttpRequestDressCloth { clothID = clothID }, clothID, m_UsingSound, Localization.DressSuccess);
    }

    public void OnUndressClicked(int clothID)
    {
        // The row may carry another star than the one worn, so types are compared and the request
        // names the worn id: row 60303 takes off 60301.
        if (isSameClothType(clothID, Worn))
            Change(new HttpRequestUndressCloth { clothID = Worn }, m_NowSelectingCloth, m_CancelSound, Localization.UndressSuccess);
    }

    public override void OnExitUI() => m_IsOpen = false;

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, DrawRows);
        if (m_IsOpen) DrawRows();
        // The stage is empty only for a player who has none.
        else OnTemplateClicked(Worn != 0 ? Worn : Sorted(Owned).FirstOrDefault()?.clothID ?? 0);
    }

    /// <summary>
    /// Still active itself, the list was only hidden along with something above it, and OnEnabled
    /// then keeps the selection. Switched off itself, it begins again with the worn cloth.
    /// </summary>
    protected override void OnDisabled() => m_IsOpen = Owner.ActiveSelf;

    void Change(HttpRequestBase<HttpResponseBase> request, int select, AudioItem sound, string tip)
    {
        VoidCallback changed = this.WhileShown().Guard(() =>
        {
            SoundManager.PlayOnce(sound);
            UILobby.Current?.ShowTips(tip);
            OnTemplateClicked(select);
        });
        // The callback is handed to the refresh and not run on the response, since the rows are
        // drawn from the player's data.
        GameHttpManager.Inst?.Send(request, _ => LocalPlayerDatabase.RefreshAssetsInfo(changed));
    }

    void RefreshUI()
    {
        ClothUI.Instance?.SetCloth(m_NowSelectingCloth, true);
        DrawRows();
    }

    /// <summary>
    /// Sorted drops ids that are no clothes, so the notice for an empty list goes by the rows
    /// drawn, not by the length of Owned.
    /// </summary>
    void DrawRows() => m_NoCloth.SetActive(m_Rows.Fill(m_Row, Sorted(Owned), (row, cloth) => row.SetInfo(this, cloth)).Count == 0);
}
