namespace Game;

/// <summary>Plays an effect over some images, and changes their sprites in the middle of it.</summary>
public class UIImageChangeEffect : Component
{
    public SceneObject? m_ChangeEffects;
    public Animator? m_ChangeAnim;
    public Image[] m_Image = [];
    public float m_IconChangeTime;
    public float m_FinishTime;
    public string m_StopAnimName = "";

    /// <summary>The clips, and in rising order the highest state that each is for.</summary>
    public string[] m_AnimNames = [];
    public int[] m_State2Anim = [];

    VoidCallback? m_OnComplete;
    Sprite?[] m_NewSprite = [];

    /// <summary>Takes the place of a change that is under way, whose callback is dropped.</summary>
    public void SetImage(Sprite?[] sprite, int state, VoidCallback? onComplete)
    {
        this.CancelAll();
        m_OnComplete = onComplete;
        m_NewSprite = [.. sprite];
        m_ChangeEffects.ShowAnew();
        int clip = Array.FindIndex(m_State2Anim, highest => highest >= state);
        if (clip >= 0 && clip < m_AnimNames.Length) m_ChangeAnim?.Trigger(m_AnimNames[clip]);
        this.After(m_IconChangeTime, IconChange);
        this.After(m_FinishTime, Finish);
    }

    public void IconChange()
    {
        foreach (var (image, sprite) in m_Image.Zip(m_NewSprite)) image.Sprite = sprite;
        m_NewSprite = [];
    }

    public void Finish() => Events.Take(ref m_OnComplete)?.Invoke();

    public void Stop()
    {
        m_ChangeAnim?.Trigger(m_StopAnimName);
        m_ChangeEffects?.SetActive(false);
        this.CancelAll();
        m_NewSprite = [];
    }
}
