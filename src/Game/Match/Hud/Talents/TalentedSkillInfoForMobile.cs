namespace Game;

/// <summary>Shows a talent's tip while it is pressed.</summary>
public class TalentedSkillInfoForMobile : UIPointerBehaviour
{
    public SceneObject tips;

    protected override void OnFrame()
    {
        tips.SetActive(PointerPressing);
        base.OnFrame();
    }
}
