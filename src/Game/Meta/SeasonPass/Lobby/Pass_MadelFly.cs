namespace Game;

/// <summary>A bunch of medals that appear one by one, fly to the season pass together, and are gone.</summary>
public class Pass_MadelFly : Component
{
    const float c_Each = .08f, c_ShortestWait = .8f, c_LongestWait = .96f, c_Gap = .01f, c_FlySeconds = .6f, c_EndScale = .1f;

    public List<SceneObject> m_MadelList = [];

    /// <summary>The bursts where they appear and where they land.</summary>
    public SceneObject m_Lizi1, m_Lizi2;

    public void Fly(int count, SceneObject target)
    {
        float appear = Math.Clamp(count * c_Each, c_ShortestWait, c_LongestWait);
        Tween flight = Tween.Sequence(this).Wait(appear + c_FlySeconds);
        m_Lizi1.SetActive(true);
        foreach ((int i, SceneObject medal) in m_MadelList.Index())
        {
            medal.SetActive(i < count);
            if (i >= count) continue;
            medal.Scale = Vector3.Zero;
            flight.Insert(i * c_Each / 2, medal.ScaleTo(1, c_FlySeconds / 2).Ease(Ease.OutBack))
                .Insert(appear + i * c_Gap, medal.MoveWorldTo(target.Position, c_FlySeconds).Ease(Ease.InBack))
                .Join(medal.ScaleTo(c_EndScale, c_FlySeconds).Ease(Ease.InBack));
        }
        flight.OnComplete(() =>
        {
            if (target.Active) m_Lizi2.Copy(target);
            Owner.Destroy();
        });
    }
}
