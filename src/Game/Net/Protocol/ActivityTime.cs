namespace GameMessages;

/// <summary>When an event runs, in server seconds, and the module, tab and title that show it.</summary>
public class ActivityTime
{
    public int beginDate, endDate, moduleID;
    public string tabName, titleName;
    public int moduleType, earlyEndDate;

    public ActivityTime() { }
    public ActivityTime(int beginDate, int endDate) => (this.beginDate, this.endDate) = (beginDate, endDate);
}
