namespace Game;

/// <summary>A cloth's figure without its snake, on a screen.</summary>
public class ClothHeadUI : Component
{
    /// <summary>Canvas units for one of the arena.</summary>
    public float m_DefaultScale = 36;

    SkinInfo? m_Wanted;
    SlitherCloth? m_Figure;
    bool m_Moves;

    /// <summary>The place stays empty until the figure is loaded; one that comes after another was asked for is dropped.</summary>
    public void Show(SkinInfo cloth, bool moves)
    {
        m_Moves = moves;
        if (cloth == m_Wanted)
        {
            SetAnimation();
            return;
        }
        m_Figure?.Owner.Destroy();
        (m_Wanted, m_Figure) = (cloth, null);
        ClothLoader.Inst?.Acquire(cloth.ClothHeadPath, template =>
        {
            if (this.Alive() && cloth == m_Wanted && m_Figure == null) Initialize(template!, cloth);
        });
    }

    protected override void OnEnabled() => this.DrawSoon(SetAnimation);

    void Initialize(SceneObject template, SkinInfo cloth)
    {
        m_Figure = template.Copy(Owner).Get<SlitherCloth>()!;
        m_Figure.Owner.LocalPosition = new Vector3(0, cloth.ClothHeadShowOffset, 0);
        m_Figure.Owner.Scale = new Vector3(m_DefaultScale * cloth.ClothHeadShowScale);
        SetAnimation();
    }

    void SetAnimation()
    {
        if (m_Figure is not { Running: true }) return;
        if (m_Moves) m_Figure.SetLoopAnimation(SlitherCloth.AnimationType.LobbyIdle);
        else m_Figure.StopAllAnimation();
    }
}
