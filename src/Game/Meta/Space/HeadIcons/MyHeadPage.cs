using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The choice of the player's head: one of the game's own pictures, or a photo that has passed the review.</summary>
public class MyHeadPage : Component
{
    public MyHeadPageItem m_SelfItem;

    /// <summary>Hold the photos, and the game's own pictures.</summary>
    public SceneObject m_Content, m_ContentLocal;
    public SceneObject m_NoPhotos;
    public RemoteTexture m_Icon;
    public ShowVipInfo m_Head;

    /// <summary>A picture's longer side must have more pixels than this.</summary>
    public int UploadPhotoLimitSize;
    public int m_PhotoReachedNum = PhotoAlbum.Most;

    List<AlbumPhoto>? m_Photos;

    /// <summary>The pictures that the player hasn't tried yet.</summary>
    List<RedPointItemInfo> m_Marks = [];

    public static bool OwndHeadIcon(int id) =>
        id <= HeadIconInfo.LastFree || ArrayUtility.FindIndex(PlayerInfo?.headIconOwned, icon => icon.id == id && icon.expiredTimeLeft != 0) >= 0;

    /// <summary>Those that have come out, the owned ones first; one that can no longer be had is only there for its owners.</summary>
    public static IEnumerable<HeadIconInfo> Listed(IEnumerable<HeadIconInfo> icons) => icons
        .Where(static icon => UtcTimeStamp.Now >= AppearsAt(icon) && (icon.DownTime < 0 || icon.DownTime >= UtcTimeStamp.Now || OwndHeadIcon(icon.Id)))
        .OrderByDescending(static icon => OwndHeadIcon(icon.Id));

    public void OnAddPhotoClicked() => PhotoAlbum.Add(m_Photos, m_PhotoReachedNum, UploadPhotoLimitSize, this.WhileShown().Guard(RequestPhotoList));

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnPlayerInfoChanged, UpdateContent);
        (m_Photos, m_Marks) = (null, []);
        UpdateContent();
        this.DrawSoon(RequestPhotoList);
        if (ModuleStatusTip.Inst?.GetRedPoint(ModuleType.NEW_HEAD_ICON, 0) != true) return;
        LocalDataCenter.RefreshRedPointModuleInfo(ModuleType.NEW_HEAD_ICON, 0, shown.Guard<HttpResponseRedPointModuleInfo>(answer =>
        {
            m_Marks = [.. answer.items ?? []];
            UpdateContent();
        }));
    }

    static int AppearsAt(HeadIconInfo icon) => icon.OpenTime >= 1 ? icon.OpenTime : icon.SkinID > 0
        ? FindResidenceInfoOfSkin(icon.SkinID)?.UpFrameTime ?? 0 : 0;

    void RequestPhotoList() => PhotoAlbum.Request(this.RenewScope(), LocalDataCenter.MyRoleID, photos =>
    {
        m_Photos = photos;
        UpdateContent();
    });

    void UpdateContent()
    {
        m_Icon.SetTexture(PlayerInfo?.publicInfo?.icon, null);
        m_Head.SetIconBox(PlayerInfo?.publicInfo?.curHeadBox ?? 0);
        m_ContentLocal.Fill(m_SelfItem, Listed(LocalResources.HeadIconTable),
            (item, icon) => item.ShowIcon(icon, m_Marks.Exists(mark => mark.itemID == icon.Id), () => RefreshRedPointInfo(icon.Id)));
        m_Content.Fill(m_SelfItem, m_Photos, static (item, photo) => item.ShowPhoto(photo));
        m_NoPhotos.SetActive(m_Photos is []);
    }

    void RefreshRedPointInfo(int id)
    {
        if (m_Marks.Find(mark => mark.itemID == id) is not { } seen) return;
        LocalDataCenter.SetRedPointModuleInfo(ModuleType.NEW_HEAD_ICON, 0, [seen], () =>
        {
            if (m_Marks.RemoveAll(mark => mark.itemID == id) > 0 && m_Marks.Count == 0) ModuleStatusTip.Inst?.ClearStatus(ModuleType.NEW_HEAD_ICON, 0);
            this.DrawSoon(UpdateContent);
        });
    }
}
