/*
 * Takes a list of event strings and answers success with an optional message.
 */
namespace Norvo.Core.Util;

public interface ISplunkKpiDataUploader
{
    UploadResult Upload(List<string> splunkEventList);
}

public class UploadResult
{
    public bool IsOk { get; set; }
    public string? Message { get; set; }
}
