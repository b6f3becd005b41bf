namespace Game;

/// <summary>Acts out a skill or a look inside a page, over and over, on the stage that all previews share.</summary>
public class PTokenSkillPreview : Component
{
    public RawImage m_RawImage;

    (int Skill, int Skin, int Pendant, int Deco, int Wing, int TailPipe, int Body) m_Look;
    SkillPreviewCamera? m_Stage;
    RenderTexture? rt;

    public void PreviewSkill(int skillID, int skinID, int pendantID, int decoID, int wingID, int tailPipeID, int bodyID)
    {
        var look = (skillID, skinID, pendantID, decoID, wingID, tailPipeID, bodyID);
        if (look == m_Look) return;
        m_Look = look;
        this.DrawSoon(Play);
    }

    /// <summary>The stage takes as long to set as the rest of a page, which therefore appears a frame earlier.</summary>
    protected override void OnEnabled() => this.DrawSoon(Play);

    protected override void OnDisabled()
    {
        if (m_Stage.Alive())
        {
            m_Stage.Stop();
            m_Stage.Owner.SetActive(false);
        }
        RenderTextureCache.Release(rt);
        (m_Stage, rt, m_RawImage.Texture) = (null, null, null);
    }

    protected override void OnLateFrame()
    {
        if (m_Stage.IfAlive() is not { } stage) return;
        // A popup over the page has the stage until it stops it, and begins its act anew by itself.
        if (stage.m_IsPreview && stage.m_PreviewCamera.Target != rt) return;
        if (!stage.m_IsPreview || stage.HasLeft) Play();
        rt = RenderTextureCache.Fit(rt, m_RawImage.Owner);
        m_RawImage.Texture = stage.m_PreviewCamera.Target = rt;
        stage.m_PreviewCamera.Draw();
    }

    void Play()
    {
        if (m_Look.Skin == 0 || LocalResources.SkinTable.Find(m_Look.Skin) == null || ClothManager.IsCoth(m_Look.Skin)) return;
        m_Stage = SkillPreviewCamera.Inst;
        m_Stage.Owner.SetActive(true);
        m_Stage.m_PreviewCamera.Target = rt;
        m_Stage.Play();
        m_Stage.Preview(m_Look.Skill, m_Look.Skin, m_Look.Pendant, m_Look.Deco, m_Look.Wing, m_Look.TailPipe, m_Look.Body);
    }
}
