namespace Game;

/// <summary>A slot whose skill is never used up. It cools down by itself, and leaves the keys to its row.</summary>
public class InGameBioActiveSkillItem : InGameActiveSkillItem
{
    protected override bool IsCoolingDown => Owner.Get<UICdButton>() is { Counting: true };

    public override void SendSkill()
    {
        base.SendSkill();
        EnableButton = true;
    }

    protected override void OnFrame() { }
}
