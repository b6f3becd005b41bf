using GameMessages;

namespace Game;

/// <summary>Stands in the anniversary's hub in place of an event that has not begun, counts down to it, and then tells the hub.</summary>
public class ActivityWaiting : Component, IExample
{
    /// <summary>Each digit stands on a tile of its own.</summary>
    const string timeFormat = "{0}  {1}";

    /// <summary>Seconds between two redraws.</summary>
    const float timeSpan = 1;

    public SceneObject m_Container;
    public Text m_Day, m_Hour, m_Min, m_Second;

    AniversaryActivitiesUI? mHandlerUI;
    AniversaryActivity? mActivityInfo;
    double lastTime = double.NegativeInfinity;
    int m_Index = -1;
    bool isActive;

    /// <param name="activityUI">Is told when the wait is over.</param>
    /// <param name="activityInfo">What is waited for.</param>
    /// <param name="index">The hub's key of the event's tab.</param>
    public void SetInfo(AniversaryActivitiesUI? activityUI, AniversaryActivity activityInfo, int index)
    {
        mHandlerUI = activityUI;
        mActivityInfo = activityInfo;
        m_Index = index;
        isActive = true;
        MarkDirty();
    }

    /// <summary>The countdown shows again only when it is next drawn.</summary>
    public void SetActive(bool active)
    {
        isActive = active;
        m_Container.SetActive(false);
    }

    public void MarkDirty() => lastTime = float.NegativeInfinity;

    public static int GetDigit1(int num) => num % 100 / 10;
    public static int GetDigit0(int num) => num % 10;

    void IExample.ShowExample() => SetInfo(null, new() { time = new(UtcTimeStamp.Now + 2 * UtcTimeStamp.DAYSECOND + 51_300, int.MaxValue) }, 0);

    protected override void OnStart() => m_Container.SetActive(false);

    protected override void OnFrame()
    {
        if (!isActive || mActivityInfo == null || Clock.RealTime - lastTime < timeSpan) return;
        lastTime = Clock.RealTime;
        int left = (mActivityInfo.time?.beginDate ?? 0) - UtcTimeStamp.Now;
        m_Container.SetActive(isActive = left >= 1);
        if (!isActive)
        {
            mHandlerUI?.OnWaitChange(m_Index);
            return;
        }
        Write(m_Day, UITimeText.GetDay(left));
        Write(m_Hour, UITimeText.GetHour(left));
        Write(m_Min, UITimeText.GetMinute(left));
        Write(m_Second, UITimeText.GetSecond(left));
    }

    static void Write(Text text, int number) => text.Value = StringUtility.Format(timeFormat, GetDigit1(number), GetDigit0(number));
}
