using GameMessages;

namespace Game;

/// <summary>A popup with a notice: a picture, one text, or the frame of the notice centre. However it is closed, what waits for it goes on.</summary>
public partial class NoticeUI : UIEventListener, IExample
{
    public enum NoticeType { Legacy, GraphicNotice, Center }

    /// <summary>With a frame around the picture, and without one.</summary>
    public enum Look { Content, Frameless }

    const string c_Click = "8";
    const float c_GrowSeconds = .3f;

    public NoticeType m_Type;

    public UIState<Look>? m_ContentTypeItem;

    /// <summary>Each holds a picture; the first of a legacy notice holds its text.</summary>
    public SceneObject? m_Content, m_ContentWithoutFrame;
    public Text? m_Title;

    /// <summary>Shown while the picture is on its way, when it didn't come, and for a notice that leads somewhere.</summary>
    public SceneObject? m_Loading, m_Failed, m_OpenBtn;

    GraphicNoticeInfo? m_GraphicNoticeInfo;
    GameAsyncCallback? m_Callback;
    string? m_OwnTitle;

    UIPopup Popup => Owner.Get<UIPopup>()!;

    public void SetAsyncCallback(GameAsyncCallback cb)
    {
        m_Callback = cb;
        Popup.OnCloseOnce += InvokeClose;
    }

    public void SetGraphicNoticeInfo(GraphicNoticeInfo info)
    {
        m_GraphicNoticeInfo = info;
        this.DrawSoon(Draw);
    }

    public override void OnEnterUI(int param) => this.DrawSoon(Draw);

    public void OnClose() => Popup.GoBack();
    public void InvokeClose() => Events.Take(ref m_Callback)?.onSuccess?.Invoke();
    public void InvokeAbort() => Events.Take(ref m_Callback)?.onFailure?.Invoke();

    /// <summary>What waits goes on when the module that the notice leads to is closed.</summary>
    public void OnClickOpenModule()
    {
        if (m_GraphicNoticeInfo is not { openModule: not OpenModuleType.NoneType } info) return;
        GameAsyncCallback? waiting = Events.Take(ref m_Callback);
        Popup.GoBack();
        Follow(info.guid, info.openModule, info.openModuleName, info.openURL, () => waiting?.onSuccess?.Invoke());
    }

    /// <summary>Opens where a notice leads, and reports that.</summary>
    internal static void Follow(string guid, OpenModuleType module, string? moduleName, string? url, VoidCallback? onClose)
    {
        Debugger.Log($"Notice opens {module}");
        if (module == OpenModuleType.NoneType) return;
        if (module != OpenModuleType.Url && JumpModuleManager.Inst is { } modules) modules.RequestAndJump(module, onClose, null, 0, moduleName ?? "");
        else onClose?.Invoke();
        if (module == OpenModuleType.Url && !string.IsNullOrEmpty(url)) PlatformUtility.OpenURL(url);
        LocalPlayerDatabase.ReportClickEvent(c_Click, guid);
    }

    void Draw()
    {
        if (m_Type == NoticeType.GraphicNotice && m_GraphicNoticeInfo is { } info) DrawPicture(info);
        if (m_Type != NoticeType.Legacy) return;
        m_Content?.GetBelow<Text>()?.Value = LocalPlayerDatabase.NoticeInfo?.notice ?? "";
        ShowTitle(LocalPlayerDatabase.NoticeInfo?.title);
    }

    void ShowTitle(string? title)
    {
        m_OwnTitle ??= m_Title?.Value;
        m_Title?.Value = string.IsNullOrEmpty(title) ? m_OwnTitle! : title;
    }

    void DrawPicture(GraphicNoticeInfo info)
    {
        bool framed = info.showType <= 0;
        m_ContentTypeItem?.State = framed ? Look.Content : Look.Frameless;
        m_OpenBtn?.SetActive(info.openModule != OpenModuleType.NoneType);
        m_Loading?.SetActive(true);
        m_Failed?.SetActive(false);
        if (framed) ShowTitle(info.title);
        else m_ContentWithoutFrame?.Scale = Vector3.Zero;
        if ((framed ? m_Content : m_ContentWithoutFrame)?.GetBelow<RemoteTexture>(inactiveToo: true) is not { } picture) return;

        UIScope scope = this.RenewScope();
        picture.OnCompleted = scope.Guard(() => OnTextrueLoaded(framed));
        picture.OnFailed = scope.Guard(() => OnTextureFailed(framed));
        picture.SetTexture(info.imageURL, null);
        if (!RemoteTexture.IsAddress(info.imageURL)) OnTextureFailed(framed);
    }

    void OnTextrueLoaded(bool framed)
    {
        m_Loading?.SetActive(false);
        if (framed) return;
        Owner.Get<TweenAnchorPosition>()?.Tween.Complete();
        m_ContentWithoutFrame?.ScaleTo(1, c_GrowSeconds).Ease(Ease.OutBack);
    }

    /// <summary>A frame still has a title and a button to show; without one nothing is left.</summary>
    void OnTextureFailed(bool framed)
    {
        m_Loading?.SetActive(false);
        if (framed) m_Failed?.SetActive(true);
        else OnClose();
    }

    void IExample.ShowExample() => NoticeExamples.Show(this);

    IEnumerable<ExampleState> IExample.States => m_Type switch
    {
        NoticeType.GraphicNotice =>
        [
            new("frameless", () => SetGraphicNoticeInfo(NoticeExamples.Picture("season.png", showType: 1))),
            new("failed", () => SetGraphicNoticeInfo(new() { title = "本周活动", openModule = OpenModuleType.ActivityLobby })),
        ],
        NoticeType.Center =>
        [
            new("text", () => ShowCenter(page: 0)),
            new("pictures", () => ShowCenter(page: 1)),
        ],
        _ => [],
    };

    /// <summary>The servers' own notices may have come since the example was opened.</summary>
    void ShowCenter(int page)
    {
        NoticeExamples.Show(this);
        Owner.Get<NoticeCenterPanel>()!.Select(1, page);
    }
}
