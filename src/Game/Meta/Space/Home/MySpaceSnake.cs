using GameMessages;

namespace Game;

/// <summary>A player's snake as it is dressed now, as large as its rectangle allows.</summary>
public class MySpaceSnake : Component
{
    /// <summary>Holds stage and snake; its size is what has to fit.</summary>
    public SceneObject m_Set;
    public SceneObject m_SlitherPreviewTransform;
    public SlitherPreview m_SlitherPreviewPrefab;

    SlitherPreview? m_SlitherPreview;
    float m_PreviewAnimatingTime;
    int m_Shown;
    bool m_PlayComeOnStageAnimation;

    /// <summary>The next cloth that is shown comes on with its light and its voice.</summary>
    public void PlayEntrance() => m_PlayComeOnStageAnimation = true;

    public void Show(HttpResponsePlayerInfo player)
    {
        (int shown, SkinRelation looks) = LocalPlayerDatabase.SeenOn(player);
        m_Shown = shown;
        m_SlitherPreviewTransform.SetActive(LocalResources.SkinTable.Find(shown) != null);
        if (!m_SlitherPreviewTransform.ActiveSelf) return;
        ClothLoader.Inst?.TryAcquire(shown, _ =>
        {
            if (this.Alive() && Owner.Active && shown == m_Shown) Dress(looks);
        });
    }

    protected override void OnLateFrame()
    {
        Vector2 fit = Owner.Size / m_Set.Size;
        m_Set.Scale = new Vector3(Math.Min(fit.X, fit.Y));
        m_SlitherPreview?.UpdateBody(m_PreviewAnimatingTime += Clock.Delta);
    }

    void Dress(SkinRelation looks)
    {
        m_SlitherPreview ??= m_SlitherPreviewPrefab.Copy(m_SlitherPreviewTransform);
        m_SlitherPreview.Owner.SetActive(true);
        m_SlitherPreview.m_Upward = ClothManager.IsCoth(m_Shown);
        m_SlitherPreview.SetSkinID(m_Shown, m_PreviewAnimatingTime, looks.tailPipeID, looks.wingsID, looks.bodyID);
        m_SlitherPreview.Wear(looks);
        if (m_PlayComeOnStageAnimation) m_SlitherPreview.SlitherBody.SlitherCloth?.ComeOnTheStage(null, true);
        else m_SlitherPreview.SlitherBody.SlitherCloth?.SetClothPreviewAnimation();
        m_PlayComeOnStageAnimation = false;
    }
}
