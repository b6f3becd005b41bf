/*
 * Plays the change of a badge from an old grade to a new one. SetGrade shows the old grade and
 * stores both, and after a delay OnAnimate compares their mappings to choose between FlyTo and
 * Burst. Both end in InvokeSetNewGrade and both raise m_OnComplete, though at different points.
 * When the new grade is not higher, neither runs: the badge keeps the old grade and m_OnComplete
 * is not raised.
 */
namespace Game;

/// <summary>Takes the badge beside it to a better grade in one step, however far that is: with one star that flies in, or with a burst.</summary>
public class InGameTeamGradeEffect : Component, IExample
{
    const float c_BurstComplete = 1;

    public SceneObject m_StarUpPrefab, m_GradeUpPrefab;
    public Image m_MovingImage;
    public float m_MovingImageScale = 4;

    /// <summary>Seconds until it begins, of the star's flight, and from the burst to the new badge.</summary>
    public float m_AnimateDelay = .5f, m_MoveDuration = .2f, m_GradeUpDuration = 4.3f;
    public AudioItem? m_StarUpAudio, m_GradeUpAudio;
    public Signal m_OnComplete = new();

    int m_OldGrade, m_NewGrade;
    Vector3 m_StartPosition;

    GradeItem Badge => Owner.Get<GradeItem>()!;

    public void SetGrade(int oldGrade, int newGrade, Vector3 startPos)
    {
        Debugger.Log($"oldGrade = {oldGrade} , newGrade = {newGrade}");
        (m_OldGrade, m_NewGrade, m_StartPosition) = (oldGrade, newGrade, startPos);
        Badge.SetGrade(oldGrade, false);
        this.After(m_AnimateDelay, OnAnimate);
    }

    protected override void OnDisabled() => this.CancelAll();

    void OnAnimate()
    {
        GradeMappingInfo before = LocalResources.GetGradeMapping(m_OldGrade), after = LocalResources.GetGradeMapping(m_NewGrade);
        // A higher GradeId decides alone, whatever the stars are; stars count only within the same
        // GradeId.
        if (after.GradeId > before.GradeId) Burst();
        else if (after.GradeId == before.GradeId && after.Star > before.Star) FlyTo(InGameGradeEffect.StarAt(Badge, after) ?? Owner);
    }

    void FlyTo(SceneObject star)
    {
        SceneObject flying = m_MovingImage.Owner;
        flying.SetActive(true);
        (flying.Position, flying.Scale) = (m_StartPosition, new Vector3(m_MovingImageScale));
        flying.ScaleTo(1, m_MoveDuration);
        flying.MoveWorldTo(star.Position, m_MoveDuration).OnComplete(() =>
        {
            InvokeSetNewGrade();
            flying.SetActive(false);
            m_StarUpPrefab.Copy(star).SetActive(true);
            m_OnComplete.Raise();
            SoundManager.PlayOnce(m_StarUpAudio);
        });
    }

    void Burst()
    {
        m_GradeUpPrefab.Copy(Owner).SetActive(true);
        SoundManager.PlayOnce(m_GradeUpAudio);
        this.After(m_GradeUpDuration, InvokeSetNewGrade);
        // Counted from the start of the burst: with the default m_GradeUpDuration of 4.3,
        // listeners are told after 1 second, 3.3 seconds before the badge changes.
        this.After(c_BurstComplete, m_OnComplete.Raise);
    }

    void InvokeSetNewGrade() => Badge.SetGrade(m_NewGrade, false);

    void IExample.ShowExample() => SetGrade(10, 11, Owner.Position);
}
