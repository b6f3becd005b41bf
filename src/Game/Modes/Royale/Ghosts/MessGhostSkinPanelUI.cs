/*
 * Lists the ghost skins, previews the selected one, and puts it on or takes the worn one off. When
 * shown, the panel draws from the data at hand and again when the skin info arrives, while a
 * second request brings the marks of new skins. A tile reports a press to OnItemSelect, which
 * changes currentSelect, raises OnRefreshUIEvent for the tiles and calls UpdateUI for the preview
 * and buttons. ShowWith also sets the selection first, but binds the whole list again.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The looks that a player's ghost can have, and the selected one floating.</summary>
public class MessGhostSkinPanelUI : Component, IExample
{
    const int c_FramesASprite = 8;

    public UIDataScrollView m_ScrollView;
    public SceneObject m_ChangeBtn, m_DropBtn, m_NotOwned, m_Content;
    public Text m_NameTxt, m_Desc;

    /// <summary>Raised when the tiles have to be drawn anew.</summary>
    [NonSerialized] public VoidCallback? OnRefreshUIEvent;
    /// <summary>
    /// The id of the selected skin. 0 is the id of the tile that promises more, and also what Worn
    /// gives when there is no skin info.
    /// </summary>
    [NonSerialized] public int currentSelect;

    RedPointItemInfo[] redPointItems = [];
    SceneObject? GhostResource;

    public static int Worn => mGhostSkinInfo?.ghostSkinID ?? 0;

    /// <summary>
    /// A skin in the list whose expiredTimeLeft is exactly 0 does not count as owned; any other
    /// value does.
    /// </summary>
    public static bool IsOwnSkin(int id) => ArrayUtility.FindIndex(mGhostSkinInfo?.ownGhostSkinID, skin => skin.id == id && skin.expiredTimeLeft != 0) >= 0;

    public bool IsNew(int id) => Array.Exists(redPointItems, item => item.itemID == id);

    /// <summary>The selection returns to the skin that is worn.</summary>
    public void MarkDirty() => ShowWith(Worn);

    void ShowWith(int selected)
    {
        currentSelect = selected;
        ResetData();
        UpdateUI();
    }

    public void ResetData()
    {
        // Skins whose start is still ahead are left out. The appended 0 adds a last tile that
        // stands for no skin.
        IEnumerable<int> started = LocalResources.GhostSkinTable.Where(static skin => skin.StartTimeStamp < UtcTimeStamp.Now).Select(static skin => skin.Id);
        m_ScrollView.SetItems(CommonDataCollection.Rows(started.Append(0), id =>
            CommonDataCollection.Of("itemid", id).With("isWait", id == 0).With("dispatcher", this)));
    }

    public void UpdateUI()
    {
        // At most one of the three objects shows: change for an owned skin that is not worn,
        // not-owned for one the player lacks, drop for the worn one. A selection of 0 hides them
        // all.
        bool isOther = currentSelect != 0 && currentSelect != Worn;
        m_ChangeBtn.SetActive(isOther && IsOwnSkin(currentSelect));
        m_NotOwned.SetActive(isOther && !IsOwnSkin(currentSelect));
        m_DropBtn.SetActive(currentSelect != 0 && !isOther);
        // For 0 or an unknown id the figure and texts of the last skin stay.
        if (LocalResources.GhostSkinTable.Find(currentSelect) is not { } skin) return;
        // The old figure goes before the next is made, or both would stand in m_Content.
        GhostResource?.Destroy();
        GhostAnimator? figure = GhostAnimator.Make(skin.Id, m_Content);
        GhostResource = figure?.Owner;
        figure?.SetSpan(c_FramesASprite);
        figure?.StartAnimation();
        m_NameTxt.Value = skin.Name;
        m_Desc.Value = skin.Desc != "" ? skin.Desc : FindDropItemFromTypeId(skin.Id, DropItemType.GhostSkin)?.Tips ?? skin.Name;
    }

    /// <summary>A skin that is looked at is no longer new.</summary>
    public void OnItemSelect(int id)
    {
        if (IsNew(id))
        {
            // Removed locally at once, so the redraw below drops the red point without waiting for
            // the server.
            redPointItems = Array.FindAll(redPointItems, item => item.itemID != id);
            LocalDataCenter.SetRedPointModuleInfo(ModuleType.NEW_GHOST_SKIN, 0, [new() { itemID = id, itemParam = 1 }], static () =>
                ModuleStatusTip.Inst?.RefreshStatus());
        }
        // Set before the event is raised, because the tiles compare their id with it while they
        // redraw.
        currentSelect = id;
        OnRefreshUIEvent.Raise();
        UpdateUI();
    }

    /// <param name="type">0 puts the selected skin on, anything else takes the worn one off.</param>
    public void UseGhostSkinClick(int type) => GameHttpManager.Inst?.Send(new HttpRequestUseGhostSkin { ghostSkinID = type == 0 ? currentSelect : 0 },
        _ => RefreshGhostSkinInfo(this.WhileShown().Guard(MarkDirty)));

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        // Read once, so that the drawing after the answer selects the same skin as the first one.
        DropItem? wanted = JumpModuleManager.Inst?.Wanted;
        Show();
        RefreshGhostSkinInfo(shown.Guard(Show));
        LocalDataCenter.RefreshRedPointModuleInfo(ModuleType.NEW_GHOST_SKIN, 0, shown.Guard<HttpResponseRedPointModuleInfo>(answer =>
        {
            redPointItems = answer.items ?? [];
            OnRefreshUIEvent.Raise();
        }));

        void Show() => ShowWith(wanted?.TypeId ?? Worn);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("owned", () => OnItemSelect(mGhostSkinInfo!.ownGhostSkinID[0].id)),
        new("locked", () =>
        {
            // Cutting the owned skins to the first two lets the table's last skin appear as
            // locked.
            mGhostSkinInfo!.ownGhostSkinID = mGhostSkinInfo.ownGhostSkinID[..2];
            OnItemSelect(LocalResources.GhostSkinTable[^1].Id);
        }) { MadeUp = true },
    ];
}
