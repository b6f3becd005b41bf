/*
 * Runs the album page of a player's space, for its owner and for visitors. MarkDirty leads to
 * RequestPhotoList, whose answer reaches ShowPhotos; that settles the selection and passes it to
 * OnItemClicked, which draws. Changes such as adding, deleting or praising end in MarkDirty again,
 * so the servers' list has the last word. Selection is an index into m_Photos, and it must be set
 * right whenever the list's order or length changes. TargetSelectedIndex is static and lets a
 * selection be chosen before the list arrives.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The photos of a space, one of them large. The owner adds, orders and deletes them; visitors praise and report them.</summary>
[PerLogin]
public class MyPhotoUI : MySpaceTabPage
{
    const int c_KeepFirst = 0, c_Viewed = 1, c_Praised = 2;

    /// <summary>The photo that is selected when the album is drawn next; -1 for none.</summary>
    public static int TargetSelectedIndex = -1;

    /// <summary>How many have looked at the player's photos since they were told of it.</summary>
    public static int SomeoneHasBrowsedYourPhotos => CountOf(ModuleType.HAS_NEW_LOOKUP_PHOTO);

    /// <summary>How many have liked them.</summary>
    public static int SomeonePraisedYourPicture => CountOf(ModuleType.HAS_NEW_SUPPORT_PHOTO);

    /// <summary>The addresses of others' photos that have been counted as looked at.</summary>
    [PerLogin] public static readonly HashSet<string> ViewedPhotos = [];

    public MyPhotoItem m_ItemTemplate, m_Photo;
    public SceneObject m_ItemContainer, m_Empty, m_NotEmpty, m_Tips, m_VisitorTips, m_RedPointTips, m_AddPhotoButton;
    public Text m_NumText, m_PrasiedText, m_ScanedText;
    public SceneObject m_PrasiedButton, m_ScanedButtom, m_PrasiedEffect, m_StateReviewSetAsIcon;

    public UIState<Praise> m_PrasiedIcon;
    public UIFoldingMenu m_TopButtonPanel;
    public SceneObject m_SetAsIconButton, m_AlwaysFirstButton, m_DeleteButton, m_ReportButton;
    public ReportBoxUI m_ReportBoxUI;

    /// <summary>A picture's longer side must have more pixels than this.</summary>
    public int UploadPhotoLimitSize;
    public int m_PhotoReachedNum = PhotoAlbum.Most;

    /// <summary>
    /// Null until the first list for this player has arrived; Photos then reads as empty and
    /// Selected as null.
    /// </summary>
    List<AlbumPhoto>? m_Photos;
    int m_SelectedIndex;

    public IReadOnlyList<AlbumPhoto> Photos => m_Photos ?? [];
    public AlbumPhoto? Selected => m_Photos?.ElementAtOrDefault(m_SelectedIndex);

    /// <summary>
    /// Drops the last player's album and hides both the empty and the filled view, since which one
    /// applies is only known in ShowPhotos. TargetSelectedIndex is left alone, so a photo chosen
    /// beforehand is still selected.
    /// </summary>
    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        (m_Photos, m_SelectedIndex) = (null, 0);
        foreach (SceneObject part in new[] { m_Empty, m_NotEmpty, m_RedPointTips }) part.SetActive(false);
        m_AddPhotoButton.SetActive(!IsOtherPlayer);
        m_Tips.SetActive(!IsOtherPlayer);
        m_VisitorTips.SetActive(IsOtherPlayer);
        m_TopButtonPanel.Hide();
        MarkDirty();
    }

    public void ShowPhotos(List<AlbumPhoto> photos)
    {
        m_Photos = photos;
        // Used up at once, so that later reloads keep the player's own selection.
        if (TargetSelectedIndex >= 0) (m_SelectedIndex, TargetSelectedIndex) = (TargetSelectedIndex, -1);
        m_RedPointTips.SetActive(photos.Count == 0);
        m_Empty.SetActive(photos.Count == 0);
        m_NotEmpty.SetActive(photos.Count > 0);
        // Brings the index back into the list: after the last of five photos is deleted, index 4
        // becomes 3. An empty list gives 0, for which Selected is null.
        OnItemClicked(Math.Max(0, Math.Min(m_SelectedIndex, photos.Count - 1)));
    }

    /// <summary>
    /// Also called by ShowPhotos after each load, not only by clicks. The menu closes only when the
    /// selection moves, so a reload of the same photo leaves it open.
    /// </summary>
    public void OnItemClicked(int idx)
    {
        if (idx != m_SelectedIndex) m_TopButtonPanel.Close();
        m_SelectedIndex = idx;
        Draw();
        // Add is false for an address already in the set, so a visitor's look at a photo is
        // reported once, however often the page is redrawn.
        if (!IsMine && Selected is { } photo && ViewedPhotos.Add(photo.Full)) Operate(photo, c_Viewed, null);
    }

    public void OnAddPhotoClicked() => PhotoAlbum.Add(m_Photos, m_PhotoReachedNum, UploadPhotoLimitSize, this.WhileShown().Guard(() =>
    {
        // The new photo is expected at the end: with four photos the target is 4, the fifth place
        // once the list is reloaded.
        TargetSelectedIndex = Photos.Count;
        MarkDirty();
    }));

    public void OnSetAsPlayerIcon() => WithSelected(static photo => PhotoAlbum.ChangeIcon(PhotoAlbum.PhotoIcon, photo.Id, photo.Icon));
    public void OpenReportBoxUI() => WithSelected(photo => ReportBoxUI.ShowReportBoxUI(m_ReportBoxUI, photo.Id, photo.Full, PlayerID));

    /// <summary>
    /// The index goes to 0 before the reload, so the same photo stays selected at its new place in
    /// front.
    /// </summary>
    public void SetPhotoAlwaysFirst() => WithSelected(photo => Operate(photo, c_KeepFirst, () =>
    {
        m_SelectedIndex = 0;
        MarkDirty();
    }));

    /// <summary>
    /// The question is worded differently when the photo is also the player's head.
    /// </summary>
    public void OnDeleteClicked() => WithSelected(photo => UILobby.Ask(IsHead(photo) ? Localization.MsgBoxDeletePhotoAsIcon : Localization.MsgBoxDeletePhoto,
        () => DeletePhoto(photo), yes: Localization.MsgBoxDelete));

    /// <summary>The praise is shown at once; the list that follows corrects it if it was refused.</summary>
    public void PraisedPhoto()
    {
        if (Selected is not { } photo) return;
        if (IsMine || photo.IsPraised)
        {
            UILobby.Current?.ShowTips(IsMine ? Localization.TipsPhtotPraisedSelf : Localization.TipsPhotoHadPraised);
            return;
        }
        // Records can't be changed, so a copy takes the photo's place in the list. With IsPraised
        // set, a second click only gets the tip. The old record still serves Operate, which needs
        // just its Id.
        m_Photos![m_SelectedIndex] = photo with { IsPraised = true, Praises = photo.Praises + 1 };
        m_PrasiedEffect.Copy(m_PrasiedButton);
        Draw();
        Operate(photo, c_Praised, MarkDirty, MarkDirty);
    }

    protected override void OnEnabled()
    {
        // Which photo counts as the head depends on the player's info, so a change there needs a
        // redraw but no new list.
        this.WhileShown().Listen(ref OnPlayerInfoChanged, Draw);
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, () =>
        {
            // New looks or likes mean that the numbers in the owner's list are out of date.
            if (IsMine && SomeoneHasBrowsedYourPhotos + SomeonePraisedYourPicture > 0) MarkDirty();
        });
        MarkDirty();
    }

    void MarkDirty() => this.DrawSoon(RequestPhotoList);

    void RequestPhotoList() => PhotoAlbum.Request(this.RenewScope(), PlayerID, ShowPhotos);

    void Draw()
    {
        // Small items load the Icon address, and the large photo below loads Full. Each click
        // handler holds its item's index, which is valid until the next draw.
        m_ItemContainer.Fill(m_ItemTemplate, Photos.Index(), (item, entry) =>
        {
            item.Show(entry.Item, entry.Item.Icon, IsHead(entry.Item));
            item.Offer(entry.Index == m_SelectedIndex, () => OnItemClicked(entry.Index));
        });
        // With no photo the large view keeps its old content; ShowPhotos hides it for an empty
        // list.
        if (Selected is not { } photo) return;
        // Only the owner may choose a head, only from photos that have passed review, and not the
        // one already in use.
        bool own = !IsOtherPlayer, couldBeHead = own && photo.HasPassed && !IsHead(photo);
        m_Photo.Show(photo, photo.Full, IsHead(photo));
        m_StateReviewSetAsIcon.SetActive(couldBeHead);
        // Counts from one for the reader: index 2 of 7 photos is shown as 3 and 7.
        m_NumText.Value = StringUtility.Format(Localization.PhotoNumFormat, m_SelectedIndex + 1, Photos.Count);
        m_PrasiedButton.SetActive(photo.HasPassed);
        m_ScanedButtom.SetActive(photo.HasPassed);
        (m_PrasiedText.Value, m_ScanedText.Value) = (StringUtility.FormatAmount(photo.Praises), StringUtility.FormatAmount(Math.Max(1, photo.Views)));
        m_PrasiedIcon.State = photo.IsPraised ? Praise.Given : Praise.Open;
        m_SetAsIconButton.SetActive(couldBeHead);
        // Hidden for index 0, which is in front already.
        m_AlwaysFirstButton.SetActive(own && photo.HasPassed && m_SelectedIndex > 0);
        m_DeleteButton.SetActive(own);
        m_ReportButton.SetActive(!own);
    }

    /// <summary>
    /// A head is recognised by its address, as the player's info is compared by icon and not by
    /// photo ID.
    /// </summary>
    bool IsHead(AlbumPhoto photo) => photo.Icon == ShownInfo?.publicInfo?.icon;

    /// <summary>
    /// Shared by the menu's actions: it folds the menu, then does nothing if no photo is selected.
    /// </summary>
    void WithSelected(Action<AlbumPhoto> act)
    {
        m_TopButtonPanel.Close();
        if (Selected is { } photo) act(photo);
    }

    void Operate(AlbumPhoto photo, int type, Action? then, VoidCallback? onFailure = null) => this.WhileShown().Send(
        new HttpRequesrPhotoOperate { stickPhotoId = photo.Id, otherPlayerId = m_OtherPlayerID, type = type }, _ => then?.Invoke(), onFailure);

    void DeletePhoto(AlbumPhoto photo)
    {
        // Must be read before sending. By the time the answer comes, the player's info may name
        // another icon, and the comparison would fail.
        bool wasHead = IsHead(photo);
        GameHttpManager.Inst?.Send(new HttpRequestDeletePhoto { id = photo.Id }, _ =>
        {
            // The servers have given the player another head.
            if (wasHead) RefreshPlayerInfo();
            UILobby.Current?.ShowTips(Localization.TipsPhotoDeleted);
            MarkDirty();
        });
    }
}
