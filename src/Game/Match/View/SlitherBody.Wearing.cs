using GameMessages;

namespace Game;

/// <summary>What players put on their snake: ornament, wings, tail pipe, pendant and the trail of a boost.</summary>
public partial class SlitherBody
{
    /// <summary>A pendant's rope for each width of the body.</summary>
    const float c_RopeScale = 2.93f;

    int m_WingID, m_TailPipeID, m_AccelerateEffectID = -1;

    /// <summary>The tail pipe that was put on; 0 leaves the place to the body's own.</summary>
    int m_OwnTailPipeID;
    HangRenderer? m_HangInstance;
    SceneObject? m_WingsTemp, m_TailPipeTemp, m_AccelerateEffectTemp;
    UIStateItem? m_WingsState;

    /// <summary>The head's scale that the trail was last fitted to.</summary>
    Vector3 m_LastHeadScale;

    public int DecorationID { get; private set; }
    public int HangWidgetID { get; private set; }
    public HangRenderer? HangInstance => m_HangInstance;

    /// <summary>All that is worn over a skin, which comes first: another one brings its own body.</summary>
    public void PutOn(int pendant, int decoration, int tailPipe, int wings, int body)
    {
        SetHangWidget(pendant);
        SetDecorationID(decoration);
        SetTailPipeID(tailPipe);
        SetWingsID(wings);
        SetBodyID(body, TeamType.None);
    }

    public void SetDecorationID(int decorationID)
    {
        if (ClothManager.IsCloth(m_SkinInfo)) decorationID = 0;
        if (decorationID == DecorationID) return;
        DecorationID = decorationID;
        SetHeadSprite(SkinID, m_BodyID, m_TeamType);
    }

    public void SetWingsID(int wingID)
    {
        if (ClothManager.IsCloth(m_SkinInfo)) wingID = 0;
        if (wingID == m_WingID) return;
        m_WingID = wingID;
        m_WingsTemp?.Destroy();
        (m_WingsTemp, m_WingsState) = (null, null);
        if (wingID != 0) SetWings(wingID);
    }

    void SetWings(int wingID)
    {
        if (LocalResources.m_WingsTable.Find(wingID) is not { } wings)
        {
            Debugger.LogWarning($"Cannot find Wing {wingID}");
            return;
        }
        if (new DynamicPrefab(wings.WingPrefabName).gameObject is not { } template)
        {
            Debugger.LogWarning($"Cannot find Wing prefab {wings.WingPrefabName}");
            return;
        }
        m_WingsTemp = Wear(template, m_Wings, wings.Icon);
        m_WingsState = m_WingsTemp.Get<UIStateItem>();
        if (m_BodyInfo is { } body) FitWings(wings, body);
        OrderWings(m_SortingOrder);
    }

    void FitWings(WingsInfo wings, BodyInfo body)
    {
        m_WingsOffset = Math.Clamp((int)MathF.Round((wings.WingsOffset + body.WingOffest) / body.DensityInterval), 1, 10);
        float shift = wings.WingsYOffset;
        // Wings made for another skin sit where they would on that one.
        if (wings.FitForTeam && wings.SkinID != SkinID && LocalResources.SkinTable.Find(wings.SkinID)?.BaseBodyInfo is { } own)
            shift += m_WingsOffset * (body.DensityInterval - own.DensityInterval);
        foreach (SceneObject part in m_WingsTemp?.Children ?? []) part.LocalPosition = part.LocalPosition with { Y = shift };
    }

    protected void OrderWings(int order)
    {
        foreach (SpriteRenderer part in m_Wings?.GetAllBelow<SpriteRenderer>(inactiveToo: true) ?? []) part.Order = order;
    }

    /// <summary>Without one the snake has the pipe that its body brings, if any.</summary>
    public void SetTailPipeID(int tailpipeID)
    {
        m_OwnTailPipeID = tailpipeID;
        if (tailpipeID == 0 || ClothManager.IsCloth(m_SkinInfo)) tailpipeID = m_BodyInfo?.Tailpipe ?? 0;
        if (tailpipeID == m_TailPipeID) return;
        m_TailPipeID = tailpipeID;
        m_TailPipeTemp?.Destroy();
        m_TailPipeTemp = LocalResources.m_TailPipeTable.Find(tailpipeID) is { } row && new DynamicPrefab(row.PrefabName).gameObject is { } template
            ? Wear(template, m_TailPipe, row.Icon) : null;
    }

    /// <summary>Many looks share a template, which leaves the drawing to them.</summary>
    static SceneObject Wear(SceneObject template, SceneObject? place, string drawing)
    {
        SceneObject worn = template.Copy(place);
        worn.GetBelow<SpriteRenderer>(inactiveToo: true)?.Sprite ??= SpriteSource.Inst.FindSprite(drawing);
        EngineUtilities.SetLayer(worn, place?.Layer ?? 0);
        return worn;
    }

    public void SetHangWidget(int hangWidgetID)
    {
        if (hangWidgetID != HangWidgetID)
        {
            HangWidgetID = hangWidgetID;
            m_HangInstance?.Owner.Destroy();
            m_HangInstance = null;
            if (LocalResources.HangWidgetTable.Find(hangWidgetID) is { } row && m_HangWidgetPrefabs.Count > 0)
                Hang(row, m_HangWidgetPrefabs[Math.Clamp(row.Quality - 1, 0, m_HangWidgetPrefabs.Count - 1)]);
        }
        m_HangInstance?.RefreshPreviewMode();
    }

    void Hang(HangWidgetInfo row, SceneObject? template)
    {
        m_HangInstance = template?.Copy(Owner).Get<HangRenderer>();
        if (m_HangInstance == null) return;
        m_HangInstance.SortingOrder = m_SortingOrder;
        (m_HangInstance.Simulation.Anchor, m_HangInstance.Simulation.Scale) = (m_Head, m_Width * c_RopeScale);
        m_HangInstance.SetInfo(row);
    }

    public void AccelerateEffect(int accelerateEffectID)
    {
        if (accelerateEffectID == m_AccelerateEffectID) return;
        m_AccelerateEffectID = accelerateEffectID;
        m_AccelerateEffectTemp?.Destroy();
        m_AccelerateEffectTemp = null;
        m_LastHeadScale = Vector3.Zero;
        if (LocalResources.m_AccelerateEffectTable.Find(accelerateEffectID) is not { } row) return;
        m_AccelerateEffectTemp = new DynamicPrefab(IsBattle() ? row.Effect : row.PreviewEffect).gameObject?.Copy(m_Head);
        m_AccelerateEffectTemp?.LocalPosition = new Vector3(0, IsBattle() ? row.Offset : row.PreviewOffset, 0);
    }

    /// <summary>
    /// In a match the trail belongs to a boost. It is as large as the body, whatever its
    /// skin does with the head's scale. Previews stand upside down.
    /// </summary>
    void FitAccelerateEffect()
    {
        m_AccelerateEffectTemp?.SetActive(Accelarating || !IsBattle());
        if (m_AccelerateEffectTemp == null || m_Head == null || (m_Head.Scale - m_LastHeadScale).Length() <= 0.1f) return;
        m_LastHeadScale = m_Head.Scale;
        AccelerateEffectInfo row = LocalResources.m_AccelerateEffectTable.Get(m_AccelerateEffectID);
        float scale = m_Width * (IsBattle() ? row.Scale : row.PreviewScale);
        m_AccelerateEffectTemp.Scale = new Vector3(scale, IsBattle() ? scale : -scale, scale) / m_LastHeadScale;
    }

    void AnimateLooks()
    {
        if (m_WingsState is { m_Items.Count: > 0 }) m_WingsState.State = Accelarating ? 1 : 0;
        Animate(SlitherCloth, Accelarating);
        Animate(SlitherSkin, Accelarating);
        FitAccelerateEffect();
    }
}
