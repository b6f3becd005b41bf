namespace Game;

/// <summary>A snake that stands and sways in place, to show its looks, with the badges around it.</summary>
public partial class SlitherPreview : Component
{
    protected const int c_Order = 10000;

    /// <summary>The head is at the top.</summary>
    public bool m_Upward;

    /// <summary>Of the body, and between two of its points.</summary>
    public float m_Width = 0.3f;

    /// <summary>Swings each second, and their phase for each unit along the body.</summary>
    public float m_SwingPeriod = 1, m_CurveFrequency = 1;
    public int m_PointCount = 10;

    /// <summary>How far each part of the body swings, from the head at 0 to the tail at 1.</summary>
    public Curve m_SwingMagnitude = new((0, 1));

    [NonSerialized] public IntCallback? m_OnInfoChanged;

    /// <summary>The shown skin's offer for ever.</summary>
    [NonSerialized] public GameMessages.SkinStoreItemInfo? m_SkinStoreItemInfo;

    protected Vector2[] m_BodyPoints = [];
    float m_LastAnimatingTime = -1;

    public SlitherBody SlitherBody { get; private set; }

    /// <summary>A pendant hangs before the body, and not above the head.</summary>
    public virtual bool HangsDown => m_Upward;

    /// <summary>Where the parts of the body are at a time, the head first.</summary>
    protected virtual void Pose(float time, Vector2[] points)
    {
        for (int i = 0; i < points.Length; i++)
        {
            float y = m_Width * (m_Upward ? points.Length - 1 - i : i);
            float swing = MathF.Sin(m_CurveFrequency * y + m_SwingPeriod * time * 6.28f) * m_SwingMagnitude.Evaluate((float)i / points.Length);
            points[i] = new Vector2(swing * m_Width, y);
        }
    }

    public void UpdateBody(float time)
    {
        if (time == m_LastAnimatingTime || SlitherBody == null) return;
        m_LastAnimatingTime = time;
        Pose(time, m_BodyPoints);
        float length = 0;
        for (int i = 1; i < m_BodyPoints.Length; i++) length += Vector2.Distance(m_BodyPoints[i], m_BodyPoints[i - 1]);
        SlitherBody.SetHead(m_BodyPoints[0], Vector2.Zero, length, m_Width);
        SlitherBody.SetBody(m_BodyPoints);
        SlitherBody.HangInstance?.Simulation?.PreviewTime = time;
    }

    public void SetSkinID(int skinID, float animatingTime, int tailPipeID, int wingsID, int bodyID)
    {
        if (SlitherBody == null) return;
        bool changed = skinID != SlitherBody.SkinID;
        if (changed)
        {
            SlitherBody.SetSkinID(skinID, GameMessages.TeamType.None);
            SlitherBody.SetTailPipeID(tailPipeID);
            SlitherBody.SetWingsID(wingsID);
            SlitherBody.SetBodyID(bodyID, GameMessages.TeamType.None);
            SlitherBody.SortingOrder = c_Order;
        }
        m_OnInfoChanged?.Invoke(skinID);
        bool moved = animatingTime != m_LastAnimatingTime;
        UpdateBody(animatingTime);
        if (changed || moved) SlitherBody.ForceUpdateMesh();
        if (m_SkinStoreItemInfo?.skinID != skinID) m_SkinStoreItemInfo = LocalPlayerDatabase.FindSkinStoreItemInfo(skinID, StoreData.BuyForeverSec);
        ShowItemIcon(skinID);
        UpdateExpiredTime();
    }

    public void Wear(GameMessages.SkinRelation looks) =>
        SlitherBody.PutOn(looks.pendantID, looks.ornamentID, looks.tailPipeID, looks.wingsID, looks.bodyID);

    public void SetOpacity(float opacity)
    {
        const float Unseen = .01f;
        SlitherBody.m_Opacity = opacity;
        if (Owner.ActiveSelf == opacity > Unseen) return;
        Owner.SetActive(opacity > Unseen);
        SlitherBody.ForceUpdateMesh();
    }

    public void ChangePointCount(int value)
    {
        if (value <= 0) return;
        m_PointCount = value;
        m_BodyPoints = new Vector2[value];
    }

    protected override void OnCreated()
    {
        SlitherBody = Owner.Get<SlitherBody>()!;
        SlitherBody.DoNotCull = true;
        ChangePointCount(m_PointCount);
        WardrobeUI.OnUsingSkin.Add(() => ShowPutOn(m_UsingSkinEff), this);
        WardrobeUI.OnUsingOrnament.Add(() => ShowPutOn(m_UsingOrnamentEff), this);
        WardrobeUI.OnUsingPendant.Add(() => ShowPutOn(m_UsingPendantEff), this);
    }
}
