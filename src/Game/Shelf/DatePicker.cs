namespace Game;

/// <summary>Passes on the date that the device's own picker reports.</summary>
[Unused("Only phones and other platforms need it.")]
public class DatePicker : Component
{
    public static event Action<string>? OnDatePickerChanged;

    public void OnDatePickerChangedByIOS(string dateString) => OnDatePickerChanged?.Invoke(dateString);
}
