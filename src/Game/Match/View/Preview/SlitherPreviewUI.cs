namespace Game;

/// <summary>Shows a swaying snake, or a pendant alone, on a screen.</summary>
public class SlitherPreviewUI : Component
{
    /// <summary>The snake sways slowly, and a whole picture for each frame is more than a processor that draws can spare.</summary>
    const float c_SecondsBetweenPictures = 1 / 31f;

    public RawImage m_Preview;
    public SkinPreview m_SkinPreview;

    /// <summary>Only its height counts.</summary>
    public Vector3 m_CameraOffset;
    public UIStateItem? m_QualityStates;
    public Text? m_NameTxt;

    RenderTexture? m_RenderTexture;
    float m_PreviewAnimatingTime, m_PictureAge;
    int m_SkinID, m_HangWidgetID, m_DecorationID, m_TailpipeID, m_WingsID, m_BodyID, m_TimeScale = 1;

    /// <summary>A figure that has been read late must not take the place of what was asked for since.</summary>
    int m_LastOrder;

    public void PreviewSkins(int skinId, int hangWidget, int decorationID, int tailpipeID, int wingsID, int bodyID)
    {
        int order = ++m_LastOrder;
        ClothLoader.Inst?.TryAcquire(skinId, _ =>
        {
            if (this.Alive() && order == m_LastOrder) Show(skinId, hangWidget, decorationID, tailpipeID, wingsID, bodyID);
        });
    }

    void Show(int skinId, int hangWidget, int decorationID, int tailpipeID, int wingsID, int bodyID)
    {
        (m_SkinID, m_HangWidgetID) = (skinId, hangWidget);
        SetDecoration(decorationID, tailpipeID, wingsID, bodyID);
        m_SkinPreview.SetOnlyShowHangWidget(false);
        m_SkinPreview.Dress(skinId, m_PreviewAnimatingTime, hangWidget, decorationID, tailpipeID, wingsID, bodyID);
        if (m_SkinPreview.SlitherPreview is { } preview)
        {
            preview.m_Upward = ClothManager.IsCoth(skinId);
            preview.SlitherBody.SlitherCloth?.SetClothPreviewAnimation();
        }
        SkinInfo skin = LocalResources.SkinTable.Get(skinId);
        SetNameAndQuality(skin.Name, skin.Quality);
    }

    public void PreviewHangWidget(int hangWidget)
    {
        m_LastOrder++;
        (m_SkinID, m_HangWidgetID) = (LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0, hangWidget);
        SetDecoration(0, 0, 0, 0);
        m_SkinPreview.SetOnlyShowHangWidget(true);
        // The table of pendants counts qualities from 1.
        HangWidgetInfo row = LocalResources.HangWidgetTable.Get(hangWidget);
        SetNameAndQuality(row.Name, row.Quality - 1);
    }

    public void SetDecoration(int decorationID, int tailpipeID, int wingsID, int bodyID)
    {
        m_DecorationID = decorationID;
        m_TailpipeID = tailpipeID;
        m_WingsID = wingsID;
        m_BodyID = bodyID;
    }

    public void SetNameAndQuality(string name, int quality)
    {
        if (m_NameTxt != null) (m_NameTxt.Color, m_NameTxt.Value) = (LocalDataCenter.GetColor(quality), name);
        m_QualityStates?.State = quality;
    }

    /// <summary>Whether the snake sways.</summary>
    public void EnableMove(bool enable) => m_TimeScale = enable ? 1 : 0;

    /// <summary>Gives the texture back.</summary>
    public void Reset()
    {
        m_Preview.Texture = null;
        RenderTextureCache.Release(m_RenderTexture);
        m_RenderTexture = null;
    }

    protected override void OnEnabled() => m_Preview.Owner.SetActive(false);
    protected override void OnDisabled() => Reset();

    protected override void OnFrame()
    {
        if (m_SkinID == 0) return;
        m_PreviewAnimatingTime += Clock.Delta * m_TimeScale;
        m_PictureAge += Clock.RealDelta;
        if (m_RenderTexture != null && m_PictureAge < c_SecondsBetweenPictures) return;
        m_PictureAge = 0;
        Render();
        m_Preview.Owner.SetActive(true);
    }

    void Render()
    {
        // Not before the first frame is the rectangle's size known.
        m_Preview.Texture = m_RenderTexture = RenderTextureCache.Fit(m_RenderTexture, m_Preview.Owner);
        m_SkinPreview.Render(m_RenderTexture, m_SkinID, m_PreviewAnimatingTime, m_HangWidgetID,
            m_DecorationID, m_TailpipeID, m_WingsID, m_CameraOffset, m_BodyID);
    }
}
